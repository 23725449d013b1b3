const markPattern = /(\*\*[^*]+\*\*|`[^`]+`)/;
const boldPiece = /^\*\*(.+)\*\*$/s;
const codePiece = /^`(.+)`$/s;

/** A line with its bold and code marks drawn; everything else shows as typed. */
export function InlineText({ text }: { text: string }) {
  // Each piece is looked at again: "**2*3**" doesn't match the pattern, but is bold.
  return text.split(markPattern).map((piece, index) => {
    const bold = boldPiece.exec(piece)?.[1];
    if (bold) return <strong key={index}>{bold}</strong>;
    const code = codePiece.exec(piece)?.[1];
    if (!code) return piece && <span key={index}>{piece}</span>;
    return (
      <code key={index} className="Markdown-inlineCode">
        {code}
      </code>
    );
  });
}
