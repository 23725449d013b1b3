export type Position = { x: number; y: number };

type FloatingBoxFacts = Position & {
  width: number;
  height: number;
  viewportWidth: number;
  viewportHeight: number;
  padding?: number;
};

/** Keeps a floating box inside the window; one that is larger begins at the window's edge. */
export function clampFloatingPosition({ padding = 8, ...facts }: FloatingBoxFacts): Position {
  const least = Math.max(Number(padding) || 0, 0);
  const clamp = (value: number, size: number, viewport: number) => {
    const most = Math.max(viewport - size - least, least);
    return Number.isFinite(value) ? Math.min(Math.max(value, least), most) : least;
  };
  return {
    x: clamp(facts.x, facts.width, facts.viewportWidth),
    y: clamp(facts.y, facts.height, facts.viewportHeight),
  };
}
