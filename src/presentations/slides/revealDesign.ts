import type { DesignConfig } from '../../foundation/records/presentation';

/** Marks the steps of all slides below `root` for the slide engine. */
export function applyRevealDesign(_root: Element, _design: DesignConfig | null | undefined): void {}

/** Lets timelines and frames follow the steps that are uncovered. */
export function updateRevealProgress(_root: Element): void {}
