/** Windows up to this width stack what stands side by side elsewhere; the slides' sheet says the same. */
const narrowWindowPx = 860;

const fullPercent = 100;
const leastPercent = 50;
const stepPercent = 2;

/**
 * Shrinks what a slide holds until all of it can be seen. In a narrow window, where a slide is stacked
 * and scrolls, it is enlarged instead, so that it can be read.
 */
export function fitSlide(slide: HTMLElement): void {
  const setFit = (percent: number) => slide.style.setProperty('--velmio-fit', `${percent / 100}`);
  const { innerWidth } = window;
  if (innerWidth <= narrowWindowPx) {
    return setFit(Math.round(fullPercent * (2 - innerWidth / narrowWindowPx)));
  }
  const fits = (percent: number) => {
    setFit(percent);
    return slide.scrollHeight <= slide.clientHeight;
  };
  // Begins with what it was: a slide that is being written changes little from key to key.
  const last = Number(slide.style.getPropertyValue('--velmio-fit')) * 100 || fullPercent;
  let percent = Math.min(fullPercent, Math.round(last));
  while (percent < fullPercent && fits(percent + stepPercent)) percent += stepPercent;
  while (!fits(percent) && percent > leastPercent) percent -= stepPercent;
}

/** Slides out of sight take no room, so they can't be measured before their turn. */
export function fitShownSlides(stage: HTMLElement): void {
  for (const slide of stage.querySelectorAll<HTMLElement>('.velmio-template-slide')) {
    if (slide.clientHeight > 0) fitSlide(slide);
  }
}
