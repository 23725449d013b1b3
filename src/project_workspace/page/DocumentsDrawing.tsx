/** A folder with two sheets in it. */
export function DocumentsDrawing() {
  return (
    <svg className="ProjectHero-drawing" viewBox="0 0 104 100" aria-hidden>
      <rect className="ProjectHero-ground" width="104" height="100" rx="12" />
      <g className="ProjectHero-sheet">
        <rect x="22" y="14" width="34" height="40" rx="3" transform="rotate(-7 39 34)" />
        <rect x="50" y="9" width="34" height="44" rx="3" transform="rotate(5 67 31)" />
      </g>
      <g className="ProjectHero-writing">
        <path d="M28 26l20-2.5M29 33l20-2.5M59 33l19 1.6M58 40l19 1.6" />
      </g>
      <rect className="ProjectHero-stamp" x="61" y="17" width="9" height="9" rx="2" />
      <path
        className="ProjectHero-back"
        d="M18 46a6 6 0 0 1 6-6h15l6 6h35a6 6 0 0 1 6 6v30a6 6 0 0 1-6 6H24a6 6 0 0 1-6-6z"
      />
      <path className="ProjectHero-front" d="M18 54h68v28a6 6 0 0 1-6 6H24a6 6 0 0 1-6-6z" />
      <path className="ProjectHero-tag" d="M26 79h13" />
    </svg>
  );
}
