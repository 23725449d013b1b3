import './slideSketches.css';
import type { Shape } from './sketch';

type SlideSketchProps = {
  shapes: readonly Shape[];
  selected: boolean;
  /** The stripe at the left edge in one colour, not two. */
  plain?: boolean;
};

/** Says nothing by itself: the button around it has a name. */
export const SlideSketch = ({ shapes, selected, plain = false }: SlideSketchProps) => (
  <svg
    className="SlideSketch"
    viewBox="0 0 160 90"
    aria-hidden="true"
    data-selected={selected || undefined}
    data-plain={plain || undefined}
  >
    {shapes.map((shape, place) =>
      'path' in shape ? (
        <path key={place} d={shape.path} data-tone={shape.tone} transform={shape.turn} />
      ) : (
        <text key={place} x={shape.x} y={shape.y} fontSize={shape.size} data-tone={shape.tone}>
          {shape.text}
        </text>
      ),
    )}
  </svg>
);
