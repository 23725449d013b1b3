import { createContext, useContext } from 'react';

export const BusyContext = createContext(false);

/** Whether a change of some task is on its way: until it is answered there can be no other. */
export const useIsBusy = (): boolean => useContext(BusyContext);
