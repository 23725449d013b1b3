import { useEffect, useState } from 'react';
import { CodeBlock } from './CodeBlock';
import { drawDiagram } from './drawDiagram';

type Drawing = { text: string; svg: string | null };

/** A diagram drawn from its text; the text itself when that fails. */
export function DiagramBlock({ text }: { text: string }) {
  const [drawing, setDrawing] = useState<Drawing | null>(null);

  useEffect(() => {
    let isCurrent = true;
    const show = (svg: string | null) => {
      if (isCurrent) setDrawing({ text, svg });
    };
    drawDiagram(text).then(show, () => show(null));
    return () => {
      isCurrent = false;
    };
  }, [text]);

  if (drawing?.text !== text) return <div className="Markdown-diagramPlaceholder" />;
  if (drawing.svg === null) return <CodeBlock text={text} />;
  // Safe as markup: the renderer runs in strict mode and cleans what it draws.
  return (
    <div
      className="Markdown-diagram"
      data-theme="light"
      dangerouslySetInnerHTML={{ __html: drawing.svg }}
    />
  );
}
