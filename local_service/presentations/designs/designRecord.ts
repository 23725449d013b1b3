/*
 * Turns a stored design into the record that the client sees. No timer ends the drawing: the first
 * read that comes late enough does, so reading a design can change it. Screens are listed only
 * once it is drawn.
 */
import type { Design } from '../../../src/foundation/records/presentation.ts';
import { serverTime } from '../../serverTime.ts';
import { without } from '../../without.ts';
import type { World } from '../../world.ts';
import type { StoredDesign } from './StoredDesign.ts';

const drawingTakesMs = 8000;

/** A design as its project lists it. */
export function designRecord(design: StoredDesign, { people, work }: World): Design {
  // A drawing begun at 1000 still runs at 8999 and ends with a read at 9000. A title with “fail”
  // in it, in capitals or not, ends in an error.
  if (design.drawnSince !== null && work.now() - design.drawnSince >= drawingTakesMs)
    endDrawing(design, /fail/i.test(design.title) ? 'error' : 'done');
  // Read only now, since the step above may just have ended the drawing.
  const { drawnSince, error } = design;
  const creator = people.find(({ id }) => id === design.created_by);
  const assets = `/project-design-assets/${design.id}`;
  const isDrawn = drawnSince === null && !error;
  return {
    ...without(design, 'drawnSince', 'accent'),
    status: drawnSince !== null ? 'generating' : error ? 'error' : 'done',
    created_by_name: creator?.name ?? null,
    created_by_email: creator?.email ?? null,
    screens: (isDrawn ? design.screens : []).map(({ id, title, hasNoPage }) => ({
      screen_id: id,
      title,
      html_url: hasNoPage ? null : `${assets}/${id}.html`,
      image_url: `${assets}/${id}.svg`,
    })),
  };
}

export function endDrawing(design: StoredDesign, outcome: 'done' | 'error') {
  design.drawnSince = null;
  design.error =
    outcome === 'error' ? 'The design prompt asks for more than one screen can show.' : null;
  design.updated_at = serverTime();
}
