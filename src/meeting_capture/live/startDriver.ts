import { DriverUnavailable, type LiveDriver } from './LiveDriver';
import type { DriverRequest, LiveSessionServices } from './liveSessionServices';

type StartServices = Pick<
  LiveSessionServices,
  'createDriver' | 'createPhoneDriver' | 'isPhoneRecording'
>;

type StartHow = {
  resumed: boolean;
  signal: AbortSignal;
  /** Told before it starts: whoever gives up the start has to let go of it. */
  onDriver: (driver: LiveDriver) => void;
};

/** The phone records if it can, also behind a locked screen; else the page does. */
export async function startDriver(
  request: DriverRequest,
  { createDriver, createPhoneDriver, isPhoneRecording }: StartServices,
  how: StartHow,
): Promise<LiveDriver> {
  const start = async (driver: LiveDriver) => {
    how.onDriver(driver);
    await driver.start(how);
    return driver;
  };
  const { meeting, options } = request;
  // A phone that does not record this meeting would begin to, only to be told that it is over.
  const mayPhone =
    !meeting.facts.isStopPending ||
    (await isPhoneRecording(options.resumeRecordingId ?? '').catch(() => false));
  how.signal.throwIfAborted();
  const phone = mayPhone && createPhoneDriver?.(request);
  if (phone) {
    try {
      return await start(phone);
    } catch (error) {
      if (!(error instanceof DriverUnavailable)) throw error;
      how.signal.throwIfAborted();
    }
  }
  return start(createDriver(request));
}
