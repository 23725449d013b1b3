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
