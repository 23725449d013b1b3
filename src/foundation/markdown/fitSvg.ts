const widthWithoutMeasure = 960;

/** Gives a drawing the size of its own view box, so that it scrolls instead of shrinking. */
export const fitSvg = (svg: string): string => svg.replace(/<svg\b[^>]*>/, fitRoot);

/** Only the root's own attributes: the shapes inside have a width and a height too. */
function fitRoot(root: string): string {
  const viewBox = /\sviewBox="([\d.\-\s]+)"/.exec(root)?.[1];
  if (viewBox === undefined) return root;
  const [, , width = NaN, height = NaN] = viewBox.trim().split(/\s+/).map(Number);
  const newWidth = Number.isFinite(width) && width > 0 ? Math.ceil(width) : widthWithoutMeasure;
  const newHeight = Number.isFinite(height) ? Math.ceil(height) : 0;
  const sized = root
    .replace(/(\swidth=)"[^"]*"/, `$1"${newWidth}"`)
    .replace(/(\sheight=)"[^"]*"/, newHeight ? `$1"${newHeight}"` : '');
  const ownSize = 'max-width:none;height:auto;';
  const style = /(\sstyle="[^"]*?);?\s*"/;
  return style.test(sized)
    ? sized.replace(style, `$1;${ownSize}"`)
    : sized.replace('<svg', `<svg style="${ownSize}"`);
}
