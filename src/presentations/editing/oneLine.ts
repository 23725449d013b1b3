/** A text for a field of one line. The browser would glue the lines together, and save them so. */
export const oneLine = (text: string): string => text.replace(/\r?\n/g, ' ');
