import './studio/studio.css';
import { useState } from 'react';
import { detailText } from '../foundation/api/failures';
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import { useServerList } from '../foundation/lists/useServerList';
import type { Design } from '../foundation/records/presentation';
import { Button } from '../foundation/widgets/Button';
import { EmptyState } from '../foundation/widgets/EmptyState';
import { Palette, Plus } from '../foundation/widgets/icons';
import { ListState } from '../foundation/widgets/lists/ListState';
import { Panel } from '../foundation/widgets/Panel';
import { useCopied } from '../foundation/widgets/useCopied';
import { ListSkeleton } from '../foundation/widgets/lists/ListSkeleton';
import { CreateDesignDialog } from './create/CreateDesignDialog';
import { addGenerations } from './decks/addGenerations';
import { GenerationSortSelect } from './decks/GenerationSortSelect';
import { SectionHead } from './decks/SectionHead';
import { useGenerationOrder } from './decks/useGenerationOrder';
import { designsPath } from './designsPath';
import { DesignGrid } from './studio/DesignGrid';
import { DesignPreviewDialog } from './studio/DesignPreviewDialog';
import { studioTexts } from './studio/studio.texts';
import { useDesignPreview } from './studio/useDesignPreview';

type ProjectStudioTabProps = { projectId: string; projectName: string; language: UiLanguage };

/** The designs that the server drew for a project. Whoever shows the project follows unfinished ones. */
export function ProjectStudioTab({ projectId, projectName, language }: ProjectStudioTabProps) {
  const texts = studioTexts[language];
  const designs = useServerList<Design>(designsPath(projectId));
  const { sort, page, setPage, changeSort } = useGenerationOrder();
  const [isCreateOpen, setCreateOpen] = useState(false);
  const { copiedId, copy } = useCopied();
  const { preview, download, ...previewing } = useDesignPreview(language);

  const copyDesignSummary = (design: Design) => void copy(design.ba_summary ?? '', design.id);
  const create = {
    icon: Plus,
    children: texts.designCreate,
    onClick: () => setCreateOpen(true),
  };

  function takeDesigns(created: Design | Design[]) {
    void addGenerations(designsPath(projectId), [created].flat());
    setPage(1);
  }

  return (
    <section>
      <div className="Panel StudioHead">
        <SectionHead title={texts.studioTitle} text={texts.studioDescription}>
          <Button variant="primary" {...create} />
        </SectionHead>
      </div>
      <SectionHead title={texts.designHistoryTitle} text={texts.designHistoryDescription}>
        <GenerationSortSelect
          label={texts.latest}
          texts={texts}
          value={sort}
          onChange={changeSort}
        />
      </SectionHead>
      <ListState
        items={designs.items}
        isLoading={designs.isLoading}
        // Designs that are held say more than a reload that failed.
        error={designs.items ? null : designs.error && detailText(designs.error, texts.loadError)}
        retry={{ label: texts.retry, onClick: () => void designs.reload() }}
        skeleton={<ListSkeleton />}
        empty={
          <Panel>
            <EmptyState
              icon={Palette}
              title={texts.noGeneratedStudio}
              action={<Button {...create} />}
            />
          </Panel>
        }
      >
        {(items) => (
          <DesignGrid
            items={items}
            sort={sort}
            page={page}
            onPage={setPage}
            language={language}
            copiedId={copiedId}
            onView={(design) => void previewing.openDesignPreview(design)}
            onCopy={copyDesignSummary}
          />
        )}
      </ListState>
      <CreateDesignDialog
        open={isCreateOpen}
        onClose={() => setCreateOpen(false)}
        projectId={projectId}
        projectName={projectName}
        language={language}
        onCreated={takeDesigns}
      />
      {preview && (
        <DesignPreviewDialog
          preview={preview}
          download={download}
          language={language}
          onScreen={(design, screenId) => void previewing.openDesignPreview(design, screenId)}
          onDownload={(design) => void previewing.downloadDesignZip(design)}
          onClose={previewing.closeDesignPreview}
        />
      )}
    </section>
  );
}
