import type { IssueCatalogItem } from '../../../foundation/records/issue';
import { type CatalogKind, labelColor, readDueDay } from './catalogRules';

/** What is typed about an entry. Of `description`, `due_at` and `color`, each kind has its own. */
export type CatalogForm = { name: string; description: string; due_at: string; color: string };

const emptyForm: CatalogForm = { name: '', description: '', due_at: '', color: labelColor() };

export function catalogFormOf(entry: IssueCatalogItem | null): CatalogForm {
  if (!entry) return emptyForm;
  const { name } = entry;
  if ('color' in entry) return { ...emptyForm, name, color: labelColor(entry.color) };
  const { description, due_at: dueAt } = entry;
  return { ...emptyForm, name, description: description ?? '', due_at: (dueAt ?? '').slice(0, 10) };
}

/** The entry as the server takes it; null when something in the form is wrong. */
export function catalogBodyOf(kind: CatalogKind, form: CatalogForm) {
  const name = form.name.trim();
  if (!name) return null;
  if (kind === 'label') return { name, color: form.color };
  const dueAt = readDueDay(form.due_at);
  return dueAt === undefined ? null : { name, description: form.description, due_at: dueAt };
}
