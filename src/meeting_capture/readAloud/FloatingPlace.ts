import { readStoredJson, writeStored } from '../../foundation/browserStorage';
import { isRecord } from '../../foundation/isRecord';
import { Store } from '../../foundation/stores/Store';
import { clampFloatingPosition, type Position } from './clampFloatingPosition';

type Place = {
  /** Null until the user has dragged the player: the style sheet places it. */
  position: Position | null;
  isDragged: boolean;
};

const storageKey = 'velmio:translation-tts-player-position';
/** Fixed, since the box may be out of sight, without a size, while the window changes. */
export const floatingSize = { width: 300, height: 80 };

const insideWindow = (position: Position): Position =>
  clampFloatingPosition({
    ...position,
    ...floatingSize,
    viewportWidth: window.innerWidth,
    viewportHeight: window.innerHeight,
  });

function readPosition(): Position | null {
  const stored = readStoredJson(storageKey);
  if (!isRecord(stored)) return null;
  const { x, y } = stored;
  if (typeof x !== 'number' || typeof y !== 'number' || !Number.isFinite(x + y)) return null;
  return insideWindow({ x, y });
}

/** Where the user has dragged the player to. It stays there, but never leaves the window. */
export class FloatingPlace extends Store<Place> {
  /** The pointer that drags, and where in the box it holds it. */
  #grip: { pointerId: number; x: number; y: number } | null = null;

  constructor() {
    super({ position: readPosition(), isDragged: false });
  }

  readonly hold = (box: Element, { pointerId, clientX, clientY }: PointerEvent): void => {
    const { left, top } = box.getBoundingClientRect();
    this.#grip = { pointerId, x: clientX - left, y: clientY - top };
    box.setPointerCapture(pointerId);
    this.patch({ isDragged: true });
  };

  readonly drag = ({ pointerId, clientX, clientY }: PointerEvent): void => {
    const grip = this.#grip;
    if (grip?.pointerId !== pointerId) return;
    this.patch({ position: insideWindow({ x: clientX - grip.x, y: clientY - grip.y }) });
  };

  readonly release = ({ pointerId }: PointerEvent): void => {
    if (this.#grip?.pointerId !== pointerId) return;
    this.#grip = null;
    this.patch({ isDragged: false });
    this.#remember();
  };

  /** Keeps the player inside the window until the returned function is called. */
  readonly followWindow = (): (() => void) => {
    const pullInside = () => {
      const { position } = this.getSnapshot();
      if (!position) return;
      this.patch({ position: insideWindow(position) });
      this.#remember();
    };
    window.addEventListener('resize', pullInside);
    return () => window.removeEventListener('resize', pullInside);
  };

  #remember() {
    const { position } = this.getSnapshot();
    if (position) writeStored(storageKey, JSON.stringify(position));
  }
}
