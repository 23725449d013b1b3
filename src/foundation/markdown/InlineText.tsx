const markPattern = /(\*\*[^*]+\*\*|`[^`]+`)/;

/** A line with its bold and code marks drawn; everything else shows as typed. */
export function InlineText({ text }: { text: string }) {
  // Splitting at a captured pattern gives plain pieces and marks in turn.
  return text.split(markPattern).map((piece, index) => {
    if (index % 2 === 0) return piece;
    return piece.startsWith('`') ? (
      <code key={index} className="Markdown-inlineCode">
        {piece.slice(1, -1)}
      </code>
    ) : (
      <strong key={index}>{piece.slice(2, -2)}</strong>
    );
  });
}
