import './meetingPanels.css';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { MeetingDocumentRow } from '../rows/MeetingDocumentRow';
import { EmptyPanel } from './EmptyPanel';
import { PanelHeading, type PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

export function DocumentsPanel({ layout }: { layout: PanelLayout }) {
  const { documents: room, facts } = useMeetingDesk();
  const { language } = useLanguage();
  const documents = useStore(room.documents);
  const deleting = useStore(room.deleting);
  const isOwner = useStore(facts, (known) => known.isOwner);
  return (
    <div className="MeetingPanel">
      {layout === 'phone' && (
        <PanelHeading title={panelTexts[language].headings.documents} count={documents.length} />
      )}
      {documents.length === 0 && (
        <EmptyPanel>{meetingScreenTexts[language].noDocuments}</EmptyPanel>
      )}
      <ul className="MeetingPanel-list">
        {documents.map((document) => (
          <MeetingDocumentRow
            key={document.id}
            document={document}
            language={language}
            canDelete={isOwner}
            isDeleting={deleting.has(document.id)}
            onDelete={(id) => void room.deleteMeetingDocument(id)}
          />
        ))}
      </ul>
    </div>
  );
}
