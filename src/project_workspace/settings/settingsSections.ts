import type { ComponentType } from 'react';
import {
  Bell,
  BookOpen,
  Handshake,
  History,
  type Icon,
  Plug,
  SlidersHorizontal,
} from '../../foundation/widgets/icons';
import { ProjectHistorySection } from './history/ProjectHistorySection';
import { PartnersSection } from './partners/PartnersSection';

const ComesNext = () => null;

/** In the order of the navigation. Each draws its own cards. */
export const settingsSections = {
  general: { icon: SlidersHorizontal, Content: ComesNext },
  context: { icon: BookOpen, Content: ComesNext },
  partners: { icon: Handshake, Content: PartnersSection },
  integrations: { icon: Plug, Content: ComesNext },
  notifications: { icon: Bell, Content: ComesNext },
  history: { icon: History, Content: ProjectHistorySection },
} satisfies Record<string, { icon: Icon; Content: ComponentType }>;

export type SettingsSection = keyof typeof settingsSections;

export const sectionNames = Object.keys(settingsSections) as SettingsSection[]; // the keys of the table above
