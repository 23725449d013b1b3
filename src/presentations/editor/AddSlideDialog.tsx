import { useRef, useState } from 'react';
import { detailText } from '../../foundation/api/failures';
import { twoDigits } from '../../foundation/format/twoDigits';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { Notice } from '../../foundation/widgets/Notice';
import { Pill } from '../../foundation/widgets/Pill';
import { offeredLayouts } from '../editing/slideLayoutTemplates';
import { layoutVariants, type SlideLayout, type SlideVariant } from '../slides/layouts';
import type { DeckEditor, SlideDialog } from './DeckEditor';
import { presentationPropertiesCopy } from './presentationProperties.texts';
import { previewEditorTexts } from './previewEditor.texts';
import { SlideLayoutTile } from './SlideLayoutTile';
import { TemplateTile } from './TemplateTile';

type AddSlideDialogProps = { editor: DeckEditor; dialog: SlideDialog; language: UiLanguage };

export function AddSlideDialog({
  editor,
  dialog: { slide, isBusy, failure },
  language,
}: AddSlideDialogProps) {
  const texts = previewEditorTexts[language];
  const copy = presentationPropertiesCopy(language);
  const [layout, setLayout] = useState<SlideLayout>('split');
  const [variant, setVariant] = useState<SlideVariant | null>(null);
  const firstTile = useRef<HTMLButtonElement>(null);

  function choose(newLayout: SlideLayout, newVariant: SlideVariant | null) {
    setLayout(newLayout);
    setVariant(newVariant);
    // Another choice is another try.
    editor.forgetFailure();
  }

  return (
    <DialogCard
      className="AddSlide"
      title={texts.addSlideTitle}
      subtitle={texts.addSlideDescription}
      level="nested"
      full="640"
      busy={isBusy}
      initialFocus={firstTile}
      closeOn={{ backdrop: true }}
      onClose={editor.closeDialog}
      footer={
        <>
          <Button disabled={isBusy} onClick={editor.closeDialog}>
            {texts.addSlideCancel}
          </Button>
          <Button
            variant="primary"
            busy={isBusy}
            onClick={() => void editor.addPresentationSlide(layout, variant)}
          >
            {isBusy ? texts.addingSlide : texts.addSlideConfirm}
          </Button>
        </>
      }
    >
      <div className="AddSlide-place">
        <span>
          <small>{texts.addSlideAfter}</small>
          Slide {twoDigits(slide.index)} - {slide.title}
        </span>
        <Pill hue="blue">+ Slide {twoDigits(slide.index + 1)}</Pill>
      </div>
      <div className="TileGrid">
        {offeredLayouts.map((offered) => (
          <SlideLayoutTile
            key={offered}
            ref={offered === 'split' ? firstTile : undefined}
            layout={offered}
            language={language}
            selected={offered === layout}
            onChoose={() => choose(offered, null)}
          />
        ))}
      </div>
      <h3 className="SlidePanel-title">{texts.addSlideStyle}</h3>
      <div className="TileGrid">
        {[null, ...layoutVariants[layout]].map((name, number) => (
          <TemplateTile
            key={name}
            layout={layout}
            variant={name}
            number={number}
            copy={copy}
            selected={name === variant}
            onChoose={() => choose(layout, name)}
          />
        ))}
      </div>
      {failure !== null && <Notice tone="error">{detailText(failure, texts.addSlideError)}</Notice>}
    </DialogCard>
  );
}
