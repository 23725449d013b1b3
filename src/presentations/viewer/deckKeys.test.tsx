import { afterEach, expect, it } from 'vitest';
import { openLayer } from '../../foundation/widgets/dialogs/overlayLayers';
import { listStage, turnsSlides } from './deckKeys';

const screen = document.createElement('div');
const ends: (() => void)[] = [];

afterEach(() => {
  for (const end of ends.splice(0)) end();
  screen.remove();
});

/** An editor with its deck; with `isPlaying`, a slide show lies over it. */
function openScreen(isPlaying: boolean) {
  screen.innerHTML = `
    <div id="editor"><input id="field"><div id="preview"><button id="arrow"></button></div></div>
    <div id="show"><button id="cross"></button><div id="stage"></div></div>`;
  document.body.append(screen);
  const find = (id: string) => screen.querySelector<HTMLElement>(`#${id}`)!;
  const pages = new AbortController();
  ends.push(() => pages.abort());
  const open = (panel: string, stage: string) => {
    const layer = {
      panel: find(panel),
      level: 'modal',
      opener: null,
      onBack: () => {},
      onEscape: () => true,
    } as const;
    ends.unshift(openLayer(layer, 'none'));
    listStage(find(stage), pages.signal);
  };
  open('editor', 'preview');
  if (isPlaying) open('show', 'stage');
  return find;
}

it.each([
  ['nowhere', 'ArrowRight', { editing: ['preview'], playing: ['stage'] }],
  ['editor', 'ArrowRight', { editing: ['preview'], playing: [] }],
  ['show', 'ArrowRight', { editing: [], playing: ['stage'] }],
  ['preview', ' ', { editing: ['preview'], playing: ['preview'] }],
  ['arrow', ' ', { editing: [], playing: [] }],
  ['field', 'ArrowRight', { editing: [], playing: [] }],
  ['cross', ' ', { editing: [], playing: [] }],
  ['nowhere', 'Escape', { editing: [], playing: [] }],
])('with the focus on %s, "%s" turns the right deck', (focused, key, expected) => {
  const turned = (isPlaying: boolean) => {
    const find = openScreen(isPlaying);
    const event = new KeyboardEvent('keydown', { key });
    Object.defineProperty(event, 'target', {
      value: focused === 'nowhere' ? document.body : find(focused),
    });
    return ['preview', 'stage'].filter((stage) => turnsSlides(find(stage), event));
  };
  expect(turned(false)).toEqual(expected.editing);
  for (const end of ends.splice(0)) end();
  expect(turned(true)).toEqual(expected.playing);
});
