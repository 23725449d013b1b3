import { formatElapsed } from '../../foundation/format/formatElapsed';
import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { MeetingNote } from '../../foundation/records/meeting';
import { classNames } from '../../foundation/widgets/classNames';

const labels: Texts<string> = { en: 'Note', ja: 'メモ', vi: 'Ghi chú' };

type InlineNoteListProps = {
  notes?: readonly MeetingNote[];
  language: UiLanguage;
  className?: string;
};

/** Notes among the rows of a transcript, where they were taken. */
export function InlineNoteList({ notes = [], language, className }: InlineNoteListProps) {
  if (notes.length === 0) return null;
  return (
    <ul className={classNames('recording-inline-note-list', className)}>
      {notes.map(({ id, elapsed_seconds: seconds, author_name: author, content }) => (
        <li key={id} className="recording-inline-note-card">
          {typeof seconds === 'number' && <b>{formatElapsed(seconds)}</b>}
          <p>
            <strong>{labels[language]}</strong>
            {author && ` · ${author}`}
          </p>
          <p>{content}</p>
        </li>
      ))}
    </ul>
  );
}
