/*
 * Lets an error be kept as a language-free key and turned into words only at display time. A panel
 * stores either the server's own message or one of the keys, both as plain strings in the same
 * state. The lookup then replaces a known key with the sentence of the current texts and passes
 * anything else through, so a language switch also changes an error already on screen.
 */
import type { MasterTexts } from './masterTexts';

/**
 * What a panel keeps as its error when the server gave no reason. It becomes a text only when it is
 * shown, and so follows the language.
 */
export const masterErrorKeys = {
  usersLoad: '__master_users_load__',
  usersDelete: '__master_users_delete__',
  usersCompany: '__master_users_company__',
  companiesLoad: '__master_companies_load__',
  companiesCreate: '__master_companies_create__',
  companiesInvoice: '__master_companies_invoice__',
  companiesUpdate: '__master_companies_update__',
  companiesDelete: '__master_companies_delete__',
  projectsLoad: '__master_projects_load__',
  projectsMeetings: '__master_projects_meetings__',
  projectsNameMismatch: '__master_projects_name_mismatch__',
  projectsDelete: '__master_projects_delete__',
  projectsRestore: '__master_projects_restore__',
  meetingsDelete: '__master_meetings_delete__',
  meetingsRestore: '__master_meetings_restore__',
} as const;

/**
 * Computed keys tie each entry to its constant, so the two can't drift apart in spelling. The
 * record accepts any string as key, so the compiler does not notice a constant without an entry:
 * its raw key would then be shown. The lookup asks for own properties, so a message such as
 * "toString" is not mistaken for an entry.
 */
const sentences: Record<string, (texts: MasterTexts) => string> = {
  [masterErrorKeys.usersLoad]: ({ users }) => users.loadError,
  [masterErrorKeys.usersDelete]: ({ users }) => users.deleteError,
  [masterErrorKeys.usersCompany]: ({ users }) => users.companyUpdateError,
  [masterErrorKeys.companiesLoad]: ({ companies }) => companies.loadError,
  [masterErrorKeys.companiesCreate]: ({ companies }) => companies.createError,
  [masterErrorKeys.companiesInvoice]: ({ companies }) => companies.invoiceError,
  [masterErrorKeys.companiesUpdate]: ({ companies }) => companies.updateError,
  [masterErrorKeys.companiesDelete]: ({ companies }) => companies.deleteError,
  [masterErrorKeys.projectsLoad]: ({ projects }) => projects.loadError,
  [masterErrorKeys.projectsMeetings]: ({ projects }) => projects.loadMeetingsError,
  [masterErrorKeys.projectsNameMismatch]: ({ projects }) => projects.nameMismatch,
  [masterErrorKeys.projectsDelete]: ({ projects }) => projects.deleteError,
  [masterErrorKeys.projectsRestore]: ({ projects }) => projects.restoreError,
  // The texts of meetings belong to the projects section, so both meeting keys read from there.
  [masterErrorKeys.meetingsDelete]: ({ projects }) => projects.deleteMeetingError,
  [masterErrorKeys.meetingsRestore]: ({ projects }) => projects.restoreMeetingError,
};

/** An error as it is shown; the server's own words come back as they are. */
export const masterErrorText = (value: string, texts: MasterTexts): string =>
  Object.hasOwn(sentences, value) ? (sentences[value]?.(texts) ?? value) : value;
