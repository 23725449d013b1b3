import './decks/decks.css';
import { useState } from 'react';
import { detailText } from '../foundation/api/failures';
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import { useServerList } from '../foundation/lists/useServerList';
import type { PresentationItem } from '../foundation/records/presentation';
import { Button } from '../foundation/widgets/Button';
import { EmptyState } from '../foundation/widgets/EmptyState';
import { Plus, Presentation } from '../foundation/widgets/icons';
import { ListState } from '../foundation/widgets/lists/ListState';
import { Panel } from '../foundation/widgets/Panel';
import { useCopied } from '../foundation/widgets/useCopied';
import { CreatePresentationDialog } from './create/CreatePresentationDialog';
import { addGenerations } from './decks/addGenerations';
import { DeckGrid, DeckGridSkeleton } from './decks/DeckGrid';
import { decksPath } from './decks/deckRequests';
import { PresentationShareDialog } from './decks/PresentationShareDialog';
import { presentationShareUrl } from './decks/presentationShareUrl';
import { PresentationSlideshow, usePresentationSlideshow } from './decks/PresentationSlideshow';
import { presentationTexts } from './decks/presentations.texts';
import { GenerationSortSelect } from './decks/GenerationSortSelect';
import { SectionHead } from './decks/SectionHead';
import { useGenerationOrder } from './decks/useGenerationOrder';
import { PresentationPreview, prefetchPreview } from './editor/PresentationPreview';
import { hasUnfinished } from './hasUnfinished';
import { DownloadFailure } from './export/DownloadFailure';
import { usePresentationDownload } from './export/usePresentationDownload';

const copiedShownMs = 1600;

type ProjectPresentationsTabProps = {
  projectId: string;
  projectName: string;
  language: UiLanguage;
  /** Makes and shares decks, and changes what they say; everybody else may play them and change their looks. */
  canManage: boolean;
};

/** The decks that the server made of a project. */
export function ProjectPresentationsTab({
  projectId,
  projectName,
  language,
  canManage,
}: ProjectPresentationsTabProps) {
  const texts = presentationTexts[language];
  const decks = useServerList<PresentationItem>(decksPath(projectId), { pollWhile: hasUnfinished });
  const { sort, page, setPage, changeSort } = useGenerationOrder();
  const [isCreateOpen, setCreateOpen] = useState(false);
  const [sharedId, setSharedId] = useState<string | null>(null);
  const [previewed, setPreviewed] = useState<PresentationItem | null>(null);
  const openPresentationPreview = (item: PresentationItem) => setPreviewed(item);
  const slideshow = usePresentationSlideshow();
  const download = usePresentationDownload(texts.loadError);
  const { copiedId, copy } = useCopied(copiedShownMs);
  const shared = decks.items?.find(({ id }) => id === sharedId);

  const copyPresentationShareLink = (item: PresentationItem) =>
    void copy(presentationShareUrl(item), item.id);

  const create = { icon: Plus, children: texts.create, onClick: () => setCreateOpen(true) };

  function takeDeck(item: PresentationItem) {
    void addGenerations(decksPath(projectId), [item]);
    setPage(1);
  }

  return (
    <section>
      <SectionHead title={texts.history} text={texts.historyDesc}>
        <GenerationSortSelect
          label={texts.sortLabel}
          texts={texts}
          value={sort}
          onChange={changeSort}
        />
        {canManage && <Button variant="primary" {...create} />}
      </SectionHead>
      <ListState
        items={decks.items}
        isLoading={decks.isLoading}
        // Decks that are held say more than a reload that failed.
        error={decks.items ? null : decks.error && detailText(decks.error, texts.loadError)}
        retry={{ label: texts.retry, onClick: () => void decks.reload() }}
        skeleton={<DeckGridSkeleton label={texts.loading} />}
        empty={
          <Panel>
            <EmptyState
              icon={Presentation}
              title={texts.empty}
              action={canManage && <Button {...create} />}
            >
              {texts.emptyDesc}
            </EmptyState>
          </Panel>
        }
      >
        {(items) => (
          <DeckGrid
            items={items}
            sort={sort}
            page={page}
            onPage={setPage}
            language={language}
            canManage={canManage}
            isLinkCopied={copiedId !== null}
            downloadingId={download.downloadingId}
            onPoint={prefetchPreview}
            onPreview={openPresentationPreview}
            onSlideshow={(item) => slideshow.openPresentationSlideshow({ item })}
            onShare={({ id }) => setSharedId(id)}
            onDownload={(item) => void download.downloadPresentationPptx(item)}
            onCopyLink={copyPresentationShareLink}
          />
        )}
      </ListState>
      <CreatePresentationDialog
        open={isCreateOpen}
        onClose={() => setCreateOpen(false)}
        projectId={projectId}
        projectName={projectName}
        language={language}
        onCreated={takeDeck}
      />
      {shared && (
        <PresentationShareDialog
          item={shared}
          projectId={projectId}
          language={language}
          isLinkCopied={copiedId !== null}
          onCopyLink={copyPresentationShareLink}
          onClose={() => setSharedId(null)}
        />
      )}
      {previewed && (
        <PresentationPreview
          item={previewed}
          projectId={projectId}
          language={language}
          canManage={canManage}
          download={download}
          onSlideshow={slideshow.openPresentationSlideshow}
          onClose={() => setPreviewed(null)}
        />
      )}
      {slideshow.playing && (
        <PresentationSlideshow
          deck={slideshow.playing}
          language={language}
          onClose={slideshow.closePresentationSlideshow}
        />
      )}
      {download.failure && !previewed && (
        <DownloadFailure
          title={download.failure.item.ai_title || download.failure.item.title}
          text={download.failure.text}
          language={language}
          onClose={download.dismissFailure}
        />
      )}
    </section>
  );
}
