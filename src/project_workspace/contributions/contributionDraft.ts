import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { documentExtensions, fileNameExtension } from '../../foundation/sources/documentFiles';
import { contributionsCopy } from './contributions.texts';

/** The body of a contribution. With an expected result both texts get a heading, in the writer's language. */
export function composeContributionBody(
  detail: string,
  expectedResult: string,
  language: UiLanguage,
): string {
  if (!expectedResult) return detail;
  const { detailLabel, expectedResultLabel } = contributionsCopy(language);
  return `## ${detailLabel}\n${detail}\n\n## ${expectedResultLabel}\n${expectedResult}`;
}

/** Parts what was picked or dropped into what a contribution takes and the rest. */
export function sortPickedFiles<Picked extends { name: string }>(files: readonly Picked[]) {
  const isTaken = ({ name }: Picked) => documentExtensions.includes(fileNameExtension(name));
  return { taken: files.filter(isTaken), refused: files.filter((file) => !isTaken(file)) };
}

type FileLook = { name: string; size: number };

/** The files that are not among those held; one that was picked twice is held twice. */
export function lackingFiles<Picked extends FileLook>(
  files: readonly Picked[],
  held: readonly FileLook[],
): Picked[] {
  const rest = [...held];
  return files.filter(({ name, size }) => {
    const index = rest.findIndex((file) => file.name === name && file.size === size);
    if (index >= 0) rest.splice(index, 1);
    return index < 0;
  });
}
