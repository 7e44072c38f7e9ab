/** A text as it is searched: without accents and capitals, so that "nino" finds "Niño". */
export const foldText = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .trim();
