import { relative } from 'node:path';
import { parseAst, type Plugin } from 'vite';
import { reach } from './reach.ts';

/** Components have such names, and their classes begin with them: "DeckCard", "DeckCard-title". */
const className = /^[A-Z][A-Za-z]*(-[a-z][A-Za-z]*)?$/;

/** The classes that a sheet dresses: those that its selectors begin with, not what it finds inside others. */
const dressedClasses = (sheet: string): string[] =>
  [...sheet.matchAll(/(?:^|[{},;/])\s*\.([A-Z][\w-]*)/g)].map(([, name]) => name!);

/** The classes that a module names in its texts. */
function namedClasses(code: string): Set<string> {
  const names = new Set<string>();
  JSON.stringify(parseAst(code), (key, value: unknown) => {
    if ((key === 'value' || key === 'cooked') && typeof value === 'string') {
      for (const word of value.split(/\s+/)) if (className.test(word)) names.add(word);
    }
    return value;
  });
  return names;
}

type Module = { imports: readonly string[]; loads: readonly string[]; classes: Set<string> };
type Modules = ReadonlyMap<string, Module>;

/** What is loaded at one go: a module with all that it imports. */
const partFrom = (start: string, modules: Modules) =>
  reach([start], (id) => modules.get(id)?.imports);

/** For each part of the app all files that are there when it opens, whichever way it was reached. */
function filesByPart(main: string, modules: Modules): Map<string, Set<string>> {
  const starts = new Set([main, ...[...modules.values()].flatMap(({ loads }) => loads)]);
  const parts = new Map([...starts].map((start) => [start, partFrom(start, modules)]));
  const present = new Map([...starts].map((start) => [start, new Set(modules.keys())]));
  present.set(main, parts.get(main)!);
  // Each round takes away what some way to a part does not bring along.
  for (let hasChanged = true; hasChanged;) {
    hasChanged = false;
    for (const [start, own] of parts) {
      const openers = [...parts].filter(([, files]) =>
        [...files].some((id) => modules.get(id)?.loads.includes(start)),
      );
      const files = present.get(start)!;
      for (const id of start === main ? [] : files) {
        if (own.has(id) || openers.every(([opener]) => present.get(opener)!.has(id))) continue;
        hasChanged = files.delete(id);
      }
    }
  }
  return present;
}

/**
 * Fails the build when a part of the app can open without the sheet of a component that it shows. While
 * one develops, nobody sees that: the sheet is there as soon as another part has brought it.
 */
export function ownSheets(): Plugin {
  const sheets = new Map<string, readonly string[]>();
  let source = '';
  return {
    name: 'own-sheets',
    apply: 'build',
    configResolved({ root }) {
      source = `${root}/src/`;
    },
    transform(code, id) {
      if (id.endsWith('.css')) sheets.set(id, dressedClasses(code));
    },
    buildEnd(failure) {
      if (failure) return;
      const modules = new Map<string, Module>();
      for (const id of this.getModuleIds()) {
        const info = this.getModuleInfo(id);
        if (!info || !id.startsWith(source)) continue;
        modules.set(id, {
          imports: info.importedIds,
          loads: info.dynamicallyImportedIds,
          classes: id.endsWith('.tsx') ? namedClasses(info.code ?? '') : new Set(),
        });
      }
      const dressed = new Set([...sheets.values()].flat());
      const faults = new Set<string>();
      for (const [start, files] of filesByPart(`${source}main.tsx`, modules)) {
        const present = new Set([...files].flatMap((id) => sheets.get(id) ?? []));
        for (const id of files) {
          for (const name of modules.get(id)?.classes ?? []) {
            if (dressed.has(name) && !present.has(name))
              faults.add(`${relative(source, id)}: ${name}, when ${relative(source, start)} opens`);
          }
        }
      }
      if (faults.size > 0) {
        this.error(`Import the sheets of these classes beside them:\n${[...faults].join('\n')}`);
      }
    },
  };
}
