/** A picture for a slide: from the device, or by its public address. */
export type ImageSource = { file: File } | { sourceUrl: string };

export function appendImageSource(form: FormData, source: ImageSource): void {
  if ('file' in source) form.append('file', source.file);
  else form.append('source_url', source.sourceUrl.trim());
}
