import { ProjectChatWidget } from '../../project_chat/ProjectChatWidget';
import { useChatbotForm } from './chatbotForm';
import { useWorkspace } from './workspaceContext';

/** The project's chat as its setting stands in the form, unless that switches it off. */
export function ProjectChat() {
  const { project, language } = useWorkspace();
  const { values: setting } = useChatbotForm();
  if (!setting.enabled) return null;
  return <ProjectChatWidget projectId={project.id} language={language} setting={setting} />;
}
