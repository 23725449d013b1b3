const markPattern = /(\*\*[^*]+\*\*|`[^`]+`)/;
const boldPiece = /^\*\*(.+)\*\*$/s;
const codePiece = /^`(.+)`$/s;

/** A line with its bold and code marks drawn; everything else shows as typed. */
export function InlineText({ text }: { text: string }) {
  // What stands between two marks can be bold too: "**2*3**" is no mark, but begins and ends like one.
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
