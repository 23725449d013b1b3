import { useId, useState } from 'react';
import { ChevronDown } from '../../foundation/widgets/icons';
import { useActiveSection } from './useActiveSection';

type PrivacyTableOfContentsProps = {
  /** Element ids with their labels; keep the list the same object while its language stays. */
  sections: readonly (readonly [id: string, label: string])[];
  title: string;
  ariaLabel: string;
};

/** Leads to the sections and marks the one that is being read. Narrow windows fold it. */
export function PrivacyTableOfContents({
  sections,
  title,
  ariaLabel,
}: PrivacyTableOfContentsProps) {
  const [isExpanded, setExpanded] = useState(false);
  const [activeId, setActiveId] = useActiveSection(sections);
  const listId = useId();
  return (
    <nav className="PrivacyToc" aria-label={ariaLabel}>
      <p className="PrivacyToc-title">{title}</p>
      <button
        type="button"
        className="PrivacyToc-toggle"
        aria-expanded={isExpanded}
        aria-controls={listId}
        onClick={() => setExpanded(!isExpanded)}
      >
        {title}
        <ChevronDown size={20} aria-hidden />
      </button>
      <ol className="PrivacyToc-list" id={listId} data-expanded={isExpanded || undefined}>
        {sections.map(([id, label]) => (
          <li key={id}>
            <a
              className="PrivacyToc-link"
              href={`#${id}`}
              aria-current={id === activeId ? 'location' : undefined}
              onClick={() => {
                setActiveId(id);
                setExpanded(false);
              }}
            >
              {label}
            </a>
          </li>
        ))}
      </ol>
    </nav>
  );
}
