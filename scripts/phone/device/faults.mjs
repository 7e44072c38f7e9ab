const faults = new Set();

export const addFault = (fault) => void faults.add(fault);

export const readFaults = () => [...faults];
