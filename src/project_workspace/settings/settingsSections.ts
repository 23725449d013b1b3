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
import { ContextSection } from './context/ContextSection';
import { GeneralSection } from './general/GeneralSection';
import { ProjectHistorySection } from './history/ProjectHistorySection';
import { IntegrationsSection } from './integrations/IntegrationsSection';
import { NotificationsSection } from './notifications/NotificationsSection';
import { PartnersSection } from './partners/PartnersSection';

/** In the order of the navigation. Each draws its own cards. */
export const settingsSections = {
  general: { icon: SlidersHorizontal, Content: GeneralSection },
  context: { icon: BookOpen, Content: ContextSection },
  partners: { icon: Handshake, Content: PartnersSection },
  integrations: { icon: Plug, Content: IntegrationsSection },
  notifications: { icon: Bell, Content: NotificationsSection },
  history: { icon: History, Content: ProjectHistorySection },
} satisfies Record<string, { icon: Icon; Content: ComponentType }>;

export type SettingsSection = keyof typeof settingsSections;

export const sectionNames = Object.keys(settingsSections) as SettingsSection[]; // the keys of the table above
