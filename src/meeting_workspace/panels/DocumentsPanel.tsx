import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { MeetingDocumentRow } from '../rows/MeetingDocumentRow';
import { EmptyPanel } from './EmptyPanel';
import { ListPanel } from './ListPanel';
import type { PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

export function DocumentsPanel({ layout }: { layout: PanelLayout }) {
  const { documents: room, facts } = useMeetingDesk();
  const { language } = useLanguage();
  const documents = useStore(room.documents);
  const deleting = useStore(room.deleting);
  const isOwner = useStore(facts, (known) => known.isOwner);
  return (
    <ListPanel
      layout={layout}
      title={panelTexts[language].headings.documents}
      empty={<EmptyPanel>{meetingScreenTexts[language].noDocuments}</EmptyPanel>}
    >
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
    </ListPanel>
  );
}
