import { memo } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { LockKeyhole, SlidersHorizontal, Tag } from '../../foundation/widgets/icons';
import { Panel } from '../../foundation/widgets/Panel';
import { formatFileSize } from '../../foundation/sources/documentFiles';
import { documentsTexts } from './ProjectDocumentsTab.texts';

type DocumentsSideProps = {
  /** Null until they are known. */
  documents: readonly ProjectDocument[] | null;
  language: UiLanguage;
};

/** How much the project holds, and how to keep it in order. */
export const DocumentsSide = memo(function DocumentsSide({
  documents,
  language,
}: DocumentsSideProps) {
  const texts = documentsTexts[language];
  const usedBytes = documents?.reduce((sum, { size }) => sum + size, 0);
  const facts = [
    [texts.documentsOverviewTotal, documents?.length ?? '--'],
    [texts.documentsOverviewUsed, formatFileSize(usedBytes)],
    // For information only: the server decides what is too much.
    [texts.documentsOverviewMax, '10 GB'],
  ] as const;
  const tips = [
    [Tag, texts.documentsTip1Title, texts.documentsTip1Desc],
    [SlidersHorizontal, texts.documentsTip2Title, texts.documentsTip2Desc],
    [LockKeyhole, texts.documentsTip3Title, texts.documentsTip3Desc],
  ] as const;
  return (
    <div className="DocumentsSide">
      <Panel title={texts.documentsOverviewTitle}>
        <dl className="DocumentsSide-facts">
          {facts.map(([name, value]) => (
            <div key={name}>
              <dt>{name}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
      </Panel>
      <Panel title={texts.documentsTipsTitle} className="DocumentsSide-tips">
        <ul className="DocumentsSide-tipList">
          {tips.map(([TipIcon, title, text]) => (
            <li key={title}>
              <TipIcon size={18} aria-hidden />
              <div>
                <strong>{title}</strong>
                <p>{text}</p>
              </div>
            </li>
          ))}
        </ul>
      </Panel>
    </div>
  );
});
