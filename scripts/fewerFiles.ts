import type { Plugin } from 'vite';
import { reach } from './reach.ts';

const entry = 'main.tsx';
const app = 'pages/startApp.tsx';

/** The screens on which most visits begin, with what they load at once. A shared deck needs no app. */
const firstScreens = {
  deck: ['pages/startSharedDeck.tsx', 'presentations/decks/deckCode.ts'],
  login: ['pages/LoginPage.tsx'],
  home: ['pages/HomePage.tsx', 'home/create/CreateProjectDialog.tsx'],
  guest: ['pages/SharedMeetingPage.tsx', 'meeting_workspace/guest/screen/GuestPhone.tsx'],
  console: ['pages/MasterPage.tsx'],
  project: ['pages/ProjectPage.tsx', 'project_workspace/schedule/WorkspaceScheduleTab.tsx'],
};

/**
 * Puts modules that the same first screens need into one file. Left alone, the build makes a file for
 * each set of screens, hundreds of them with an icon or a few lines each, and a slow device is busier
 * with asking for them than with running them.
 */
export function fewerFiles(): Plugin {
  let files = new Map<string, string>();
  let source = '';
  return {
    name: 'fewer-files',
    apply: 'build',
    config: () => ({
      build: {
        rolldownOptions: {
          output: {
            codeSplitting: {
              // What a module imports is in the same file or in one that more screens need, so no two
              // files wait for each other.
              includeDependenciesRecursively: false,
              groups: [{ name: (id) => files.get(id) || null, debugName: 'first screens' }],
            },
          },
        },
      },
    }),
    configResolved({ root }) {
      source = `${root}/src/`;
    },
    buildEnd(failure) {
      if (failure) return;
      const infoOf = (id: string) => this.getModuleInfo(id) ?? undefined;
      const withImports = (starts: readonly string[]) =>
        reach(starts, (id) => infoOf(id)?.importedIds);
      const partFrom = (starts: readonly string[]) => {
        const missing = starts.find((start) => !infoOf(source + start));
        if (missing) this.error(`The app has no ${missing}`);
        return withImports(starts.map((start) => source + start));
      };

      const inEntry = partFrom([entry]);
      const inApp = partFrom([app]);
      const screens = new Map(
        Object.entries(firstScreens).map(([name, starts]) => [name, partFrom(starts)]),
      );
      const fileOf = (id: string) => {
        if (inEntry.has(id)) return 'entry';
        if (inApp.has(id)) return screens.get('deck')?.has(id) ? 'base' : 'app';
        return [...screens].flatMap(([name, part]) => (part.has(id) ? name : [])).join('-');
      };

      const loadsOf = (id: string) => infoOf(id)?.dynamicallyImportedIds ?? [];
      const all = reach([source + entry], (id) => [
        ...(infoOf(id)?.importedIds ?? []),
        ...loadsOf(id),
      ]);
      const parts = [
        inEntry,
        ...[...new Set([...all].flatMap(loadsOf))].map((id) => withImports([id])),
      ];
      // What only one part of the app needs stays with that part.
      const isShared = (id: string) => parts.filter((part) => part.has(id)).length > 1;
      files = new Map([...all].filter(isShared).map((id) => [id, fileOf(id)]));
    },
  };
}
