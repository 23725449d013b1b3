import { useId } from 'react';
import { useStore } from '../../foundation/stores/Store';
import { isComposing } from '../../foundation/text/isComposing';
import { Check, ChevronDown } from '../../foundation/widgets/icons';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { createDesignTexts } from './CreateDesignDialog.texts';
import type { DesignReviewProps } from './DesignReviewProps';
import { designThemeCategoryLabel, designThemeGroups } from './designThemes';
import { currentBrief } from './DesignWizard';

/** The design system of the current brief, or none. */
export function DesignThemePicker({ wizard, language, disabled }: DesignReviewProps) {
  const texts = createDesignTexts[language];
  const id = useId();
  const isOpen = useStore(wizard.state, (state) => state.themePickerOpen) && !disabled;
  const themes = useStore(wizard.state, (state) => state.themes);
  const themeId = useStore(wizard.state, (state) => currentBrief(state)?.theme_id);
  const chosen = themes.find((theme) => theme.id === themeId);

  return (
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions -- It hears what happens inside.
    <div
      className="DesignThemePicker"
      onKeyDown={(event) => {
        // The list closes first, then the dialog around it.
        if (event.key !== 'Escape' || !isOpen || isComposing(event)) return;
        event.preventDefault();
        wizard.toggleThemePicker();
      }}
    >
      <p className="Field-label" id={`${id}-label`}>
        {texts.themeLabel}
      </p>
      <button
        type="button"
        className="DesignThemePicker-button"
        id={id}
        aria-labelledby={`${id}-label ${id}`}
        aria-expanded={isOpen}
        aria-controls={isOpen ? `${id}-list` : undefined}
        disabled={disabled}
        onClick={wizard.toggleThemePicker}
      >
        <ThemeLines
          name={chosen?.name ?? texts.themeAuto}
          note={
            chosen
              ? [designThemeCategoryLabel(chosen.category, language), chosen.mode]
                  .filter(Boolean)
                  .join(' · ')
              : texts.themeHint
          }
        />
        <ChevronDown size={18} aria-hidden />
      </button>
      {isOpen && (
        <div className="DesignThemePicker-panel" id={`${id}-list`}>
          <ThemeList wizard={wizard} language={language} chosenId={chosen?.id ?? ''} />
        </div>
      )}
    </div>
  );
}

type ThemeListProps = Omit<DesignReviewProps, 'disabled'> & { chosenId: string };

function ThemeList({ wizard, language, chosenId }: ThemeListProps) {
  const texts = createDesignTexts[language];
  const themes = useStore(wizard.state, (state) => state.themes);
  const search = useStore(wizard.state, (state) => state.themeSearch);
  const option = (id: string, name: string, note: string | null | undefined) => (
    <button
      key={id}
      type="button"
      className="DesignThemePicker-option"
      aria-pressed={id === chosenId}
      onClick={() => wizard.pickTheme(id)}
    >
      <ThemeLines name={name} note={note} />
      {id === chosenId && <Check size={18} aria-hidden />}
    </button>
  );
  return (
    <>
      <SearchBox
        label={texts.themeSearch}
        clearLabel={texts.themeSearchClear}
        value={search}
        onChange={wizard.searchThemes}
      />
      <div className="DesignThemePicker-options">
        {option('', texts.themeAuto, texts.themeHint)}
        {designThemeGroups(themes, search).map((group) => (
          <section key={group.category}>
            <h3 className="DesignThemePicker-category">
              {designThemeCategoryLabel(group.category, language)}
              <span>{group.themes.length}</span>
            </h3>
            {group.themes.map(({ id, name, mode }) => option(id, name, mode))}
          </section>
        ))}
      </div>
    </>
  );
}

const ThemeLines = ({ name, note }: { name: string; note: string | null | undefined }) => (
  <span className="DesignThemePicker-lines">
    <span className="DesignThemePicker-name">{name}</span>
    {note && <span className="DesignThemePicker-note">{note}</span>}
  </span>
);
