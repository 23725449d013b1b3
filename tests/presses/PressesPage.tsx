/*
 * Renders a page of buttons, fields and lists whose actions move, rename or remove what was
 * pressed, and notes each action in one shared list. Handlers push to deeds directly, outside
 * React's state, so the order of the entries is the order of the actions. The state only decides
 * what lies where after a press. The two functions from the focus folder are called before the
 * page is rendered.
 */
import '../../src/pages/index.css';
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { LanguageProvider } from '../../src/foundation/ui_language/LanguageProvider';
import { Button } from '../../src/foundation/widgets/Button';
import { ConfirmDialog } from '../../src/foundation/widgets/dialogs/ConfirmDialog';
import { guardPresses } from '../../src/foundation/widgets/focus/guardPresses';
import { holdPlaces } from '../../src/foundation/widgets/focus/holdPlaces';

/** What was done, in order: the tests read it. */
const deeds: string[] = [];
// The window holds the same array, not a copy, so later pushes can be read there. It must be
// changed in place and never replaced.
Object.assign(window, { deeds });

const people = ['Ann', 'Ben', 'Cem'];

/** Each button stands for many of the app: what they do moves other things to where they were. */
function PressesPage() {
  // Only the list of approvals shrinks. The rename list is built from people and stays complete.
  const [waiting, setWaiting] = useState(people);
  const [isLocked, lock] = useState(false);
  const [isStarred, star] = useState(false);
  const [step, setStep] = useState(1);
  const [named, setNamed] = useState<string | null>(null);
  const [isAsking, ask] = useState(false);
  // The deed is noted even if the name has already gone, so a second approval shows up as a
  // duplicate. The update works on the current list because the later button calls this after a
  // timer, possibly from an older render.
  const approve = (name: string) => {
    deeds.push(name);
    setWaiting((all) => all.filter((other) => other !== name));
  };

  return (
    <>
      <Button onClick={() => deeds.push('+')}>+</Button>
      <Button onClick={() => deeds.push('-')}>-</Button>
      <Button
        aria-pressed={isStarred}
        aria-label={isStarred ? 'Remove star' : 'Star'}
        onClick={() => {
          // Both directions note the same word, so two presses give star twice, while the button's
          // label has changed in between.
          deeds.push('star');
          star(!isStarred);
        }}
      />
      <Button
        onClick={() => {
          // The word comes from the state before the press: the first gives lock, and a second one
          // that got through would give unlock.
          deeds.push(isLocked ? 'unlock' : 'lock');
          lock(!isLocked);
        }}
      >
        {isLocked ? 'Unlock' : 'Lock'}
      </Button>
      <Button
        onClick={() => {
          // Steps 1 and 2 note next. The second press turns the button into Create, so a third one
          // at the same spot would note create.
          deeds.push(step < 3 ? 'next' : 'create');
          setStep(step + 1);
        }}
      >
        {step < 3 ? 'Next' : 'Create'}
      </Button>
      <ul>
        {people.map((name) => (
          <li key={name}>
            {named === name ? (
              <input
                aria-label="Name"
                // oxlint-disable-next-line jsx-a11y/no-autofocus
                autoFocus
                onKeyDown={({ key }) => {
                  // Enter closes the field and puts the Rename button back in its place while the
                  // key is still down.
                  if (key !== 'Enter') return;
                  deeds.push(`save ${name}`);
                  setNamed(null);
                }}
              />
            ) : (
              <Button
                onClick={() => {
                  // named holds one name at most, so opening a field closes the one in another
                  // row.
                  deeds.push(`rename ${name}`);
                  setNamed(name);
                }}
              >
                Rename {name}
              </Button>
            )}
          </li>
        ))}
      </ul>
      <form
        onSubmit={(event) => {
          // Without this the form would load the page anew and the list of deeds would be lost.
          event.preventDefault();
          deeds.push('send');
        }}
      >
        <input aria-label="Title" />
        <textarea aria-label="Text" />
        <label>
          <input type="checkbox" onChange={() => deeds.push('tick')} /> Agree
        </label>
        <Button type="submit">Send</Button>
      </form>
      <ul>
        {waiting.map((name) => (
          // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- As a task opens.
          <li key={name} onDoubleClick={() => deeds.push(`open ${name}`)}>
            <Button onClick={() => approve(name)}>Approve {name}</Button>
            <Button onClick={() => setTimeout(approve, 60, name)}>Approve {name} later</Button>
          </li>
        ))}
      </ul>
      <Button onClick={() => ask(true)}>Delete</Button>
      {isAsking && (
        <ConfirmDialog
          title="Delete?"
          action="Yes"
          onCancel={() => {
            // The Delete button itself notes nothing. If the second half of a double click reached
            // the backdrop and cancelled the dialog, this entry would tell.
            deeds.push('cancel');
            ask(false);
          }}
          onConfirm={() => deeds.push('delete')}
        >
          It will be gone.
        </ConfirmDialog>
      )}
    </>
  );
}

// Both calls stand outside the component, so they run once for each page load and not with each
// render.
guardPresses();
holdPlaces();
createRoot(document.getElementById('page')!).render(
  <LanguageProvider>
    <PressesPage />
  </LanguageProvider>,
);
