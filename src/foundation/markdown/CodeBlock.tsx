/** Text as it stands, light on dark in both themes. */
export function CodeBlock({ text }: { text: string }) {
  return (
    <pre className="Markdown-code" data-theme="light">
      {text}
    </pre>
  );
}
