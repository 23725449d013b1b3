import { useEffect } from 'react';
import { ignoreFailure, loadPlugin } from './plugins';

const channelId = 'velmio-recording';

/**
 * Follows the capture of meetings with the service that lets Android keep it running while another
 * app is in front. Capture goes on without it when the phone refuses. Returns the stop.
 */
function followRecording(): () => void {
  // Asking for the permission takes as long as the user does; the meeting may be over by then.
  let isRecording = false;

  const start = async () => {
    isRecording = true;
    const { ForegroundService, Importance, ServiceType } = await loadPlugin('ForegroundService');
    await ForegroundService.requestPermissions().catch(ignoreFailure);
    await ForegroundService.createNotificationChannel({
      id: channelId,
      name: 'Velmio Recording',
      description: 'Meeting recording status',
      importance: Importance.Low,
    }).catch(ignoreFailure);
    if (!isRecording) return;
    await ForegroundService.startForegroundService({
      id: 1001,
      title: 'Dravik Velmio',
      body: 'Recording in progress...',
      smallIcon: 'ic_notification',
      serviceType: ServiceType.Microphone,
      notificationChannelId: channelId,
      silent: true,
    });
    if (!isRecording) await ForegroundService.stopForegroundService();
  };
  const stop = async () => {
    isRecording = false;
    const { ForegroundService } = await loadPlugin('ForegroundService');
    await ForegroundService.stopForegroundService();
  };

  const onStart = () => void start().catch(ignoreFailure);
  const onStop = () => void stop().catch(ignoreFailure);
  window.addEventListener('velmio:recording:start', onStart);
  window.addEventListener('velmio:recording:stop', onStop);
  return () => {
    window.removeEventListener('velmio:recording:start', onStart);
    window.removeEventListener('velmio:recording:stop', onStop);
  };
}

export function RecordingForegroundService(): null {
  useEffect(followRecording, []);
  return null;
}
