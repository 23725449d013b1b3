import './planIssueFields.css';
import { useId, useState } from 'react';
import type { ComponentProps } from 'react';
import { MarkdownContent } from '../../../foundation/markdown/MarkdownContent';
import { Segmented } from '../../../foundation/widgets/fields/Segmented';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';

type MarkdownFieldProps = Omit<ComponentProps<'textarea'>, 'id' | 'value' | 'onChange'> & {
  label: string;
  value: string;
  onChange: (text: string) => void;
};

/** A long text that can be looked at as it will be read. */
export function MarkdownField({ label, value, onChange, ...textarea }: MarkdownFieldProps) {
  const t = issueText(usePlan().language);
  const id = useId();
  const [mode, setMode] = useState<'write' | 'preview'>('write');
  const isPreview = mode === 'preview';
  return (
    <div className="Field MarkdownField">
      <div className="MarkdownField-head">
        <label className="Field-label" htmlFor={id}>
          {label}
        </label>
        <Segmented
          label={`${t.write} / ${t.preview}`}
          value={mode}
          options={[
            { value: 'write', label: t.write },
            { value: 'preview', label: t.preview },
          ]}
          onChange={setMode}
        />
      </div>
      {isPreview && (
        <div className="MarkdownField-preview">
          {value.trim() ? <MarkdownContent content={value} /> : t.none}
        </div>
      )}
      {/* Only hidden: it keeps its size, its caret and what can be undone. */}
      <textarea
        className="TextInput"
        rows={7}
        {...textarea}
        id={id}
        hidden={isPreview}
        aria-describedby={`${id}-hint`}
        value={value}
        onChange={({ target }) => onChange(target.value)}
      />
      <p className="Field-hint" id={`${id}-hint`} hidden={isPreview}>
        {t.markdown}
      </p>
    </div>
  );
}
