/** Calls the latest handler first. A handler that returns false passes the press on. */
export type OnHardwareBack = (handler: () => boolean) => () => void;
