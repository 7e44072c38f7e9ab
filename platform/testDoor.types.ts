/** Shows a part of the app to the browser tests as `elomTest.name`. */
export type OpenTestDoor = (name: string, part: unknown) => void;
