/*
 * Makes up learners and their guardians from fixed lists of names, with chance taken only from the
 * Random passed in, so the same state gives the same people. A Person from makePeople goes on to
 * makeGuardians, which takes the family's surnames from it. Each draw moves the state on, so
 * adding, dropping or reordering one changes what is drawn afterwards.
 */
import type { Random } from './random';

const BOYS = namesIn(`
John Paul, Mark Angelo, Joshua, Christian, Jhon Lloyd, Prince, Gabriel, Nathaniel,
James Carlo, Kurt Russell, Justine, Renz, Aldrin, Jericho, Miguel, Rafael, Vince, Cedrick,
Adrian, Elijah, Kenneth, Francis, Carl Vincent, Jomar, Ivan, Angelo, Emmanuel, Dominic,
Reymark, Sean Patrick, Luis Antonio, Jayson, Marvin, Khalil, Zyrus, Arjay, Daniel, Tristan,
Noel, Lance`);

const GIRLS = namesIn(`
Princess Joy, Althea, Mary Grace, Angel, Kimberly, Jasmine, Samantha, Nicole, Precious,
Hannah Mae, Andrea, Trisha, Maria Clara, Rhea, Bea, Francine, Zoe, Chloe, Erica, Lovely,
Mikaela, Jhanelle, Aira, Camille, Divine, Charlene, Rica Mae, Sofia, Kyla, Janna,
Ma. Theresa, Krizelle, Fatima, Jillian, Ysabel, Lyka, Danica, Mariel, Stephanie, Ashley`);

/**
 * The 70 surnames and the 40 first names of each sex are walked by the same index, so a pairing
 * comes round again after 280 learners, the least common multiple.
 */
const SURNAMES = namesIn(`
Dela Cruz, Reyes, Santos, Bautista, Garcia, Mendoza, Ramos, Aquino, Villanueva, Castillo,
Navarro, Salazar, Mercado, Pascual, Domingo, Manalo, Dimaculangan, Macaraeg, Tolentino,
Evangelista, Sarmiento, Magsino, Catacutan, Panganiban, Agbayani, Lacson, Ocampo, Soriano,
De Guzman, Del Rosario, San Juan, Ilagan, Malabanan, Dimaano, Abad, Espiritu, Cabrera,
Sumulong, Tan, Lim, Macapagal, Buenaventura, Batungbakal, Gatdula, Katigbak, Lontoc,
Magbanua, Nepomuceno, Ortega, Quiambao, Rivera, Sison, Umali, Valdez, Yap, Zamora,
Alcantara, Baltazar, Corpuz, Dumlao, Estrella, Fajardo, Galang, Hernandez, Jacinto,
Legaspi, Mangubat, Nuñez, Pangilinan, Roxas`);

const MOTHERS = namesIn(`
Maricel, Rowena, Josephine, Marites, Lorna, Cristina, Analyn, Jocelyn, Gemma, Evangeline,
Rosalie, Imelda, Teresita, Melanie, Arlene, Sheryl, Nenita, Grace`);

const FATHERS = namesIn(`
Rodel, Ernesto, Danilo, Reynaldo, Jonathan, Ramil, Edgardo, Arnel, Ferdinand, Nestor,
Roberto, Joselito, Alfredo, Dennis, Marlon, Renato, Rogelio, Wilfredo`);

export type Person = {
  sex: 'M' | 'F';
  first_name: string;
  middle_name: string | null;
  last_name: string;
  suffix: string | null;
};

/** A class list has about as many boys as girls, and few learners share a surname. */
export function makePeople(random: Random, count: number): Person[] {
  const boys = random.shuffled(BOYS);
  const girls = random.shuffled(GIRLS);
  const surnames = random.shuffled(SURNAMES);
  return Array.from({ length: count }, (_, index) => {
    const sex = random.chance(0.5) ? 'M' : 'F';
    const names = sex === 'M' ? boys : girls;
    return {
      sex,
      first_name: itemAt(names, index),
      // The mother's surname before she married.
      middle_name: random.chance(0.94) ? random.pick(SURNAMES) : null,
      last_name: random.chance(0.06) ? random.pick(SURNAMES) : itemAt(surnames, index),
      suffix: sex === 'M' && random.chance(0.08) ? random.pick(['Jr.', 'Jr.', 'III', 'II']) : null,
    };
  });
}

export type Guardian = { relationship: string; full_name: string };

export function makeGuardians(random: Random, learner: Person): Guardian[] {
  const guardian = (relationship: string, firstNames: readonly string[], lastName: string) => ({
    relationship,
    full_name: `${random.pick(firstNames)} ${lastName}`,
  });
  const mother = guardian('Mother', MOTHERS, learner.last_name);
  const father = guardian('Father', FATHERS, learner.last_name);
  // Grandparents, aunts and uncles carry the mother's maiden name; a learner without a middle name
  // falls back on the last name.
  const family = learner.middle_name ?? learner.last_name;
  // One draw splits the families: 50% mother, 25% both parents, 12% father, 9% grandmother or
  // aunt, 4% grandfather or uncle. A draw of 0.9 passes the first three limits and is under 0.96,
  // so it gives a grandmother or an aunt.
  const kind = random.next();
  if (kind < 0.5) return [mother];
  if (kind < 0.75) return [mother, father];
  if (kind < 0.87) return [father];
  return kind < 0.96
    ? [guardian(random.pick(['Grandmother', 'Grandmother', 'Aunt']), MOTHERS, family)]
    : [guardian(random.pick(['Grandfather', 'Uncle']), FATHERS, family)];
}

/**
 * Must stay a function declaration: it is hoisted, and the lists above call it while the module
 * loads, when a const down here would not be ready.
 */
function namesIn(text: string): string[] {
  return text.trim().split(/,\s*/);
}

/**
 * Wraps round, so a count may exceed the list: with 40 names, index 43 gives item 3. An empty list
 * gives an empty string.
 */
function itemAt(items: readonly string[], index: number): string {
  return items[index % items.length] ?? '';
}
