/*
 * Lists the demo teacher's classes, chosen to differ in ways that the rest of the seeding acts on:
 * quarters and terms, several term profiles, adjusted and raw grade scales, examinations done or
 * still to come, and one archived class. Order matters, because the demo's messages go to learners
 * of the first two classes in her own list, and because records are drawn by chance in list order.
 * The room name Covered Court matters too, since the stricter absence rule finds its class by it.
 */
import { type ClassPlan, QUARTERS, terms } from './classPlans';
import {
  ARALING_PANLIPUNAN,
  ENGLISH,
  FILIPINO,
  MAPEH,
  MATHEMATICS,
  PROGRAMMING,
  SCIENCE,
  VALUES_EDUCATION,
} from './subjects';

/**
 * Three of the classes share this one object, so they have the same 38 learners. On a Monday, a
 * learner has the same mark in Mathematics and in Science. Writing the section out again in each
 * class would create separate sections with different learners.
 */
const SAMPAGUITA = { grade: 8, name: 'Sampaguita', size: 38 };

/** The teacher's own classes; between them they meet on every day of the week. */
export const OWN_CLASSES: ClassPlan[] = [
  {
    subject: MATHEMATICS,
    section: SAMPAGUITA,
    days: ['mon', 'tue', 'wed', 'thu'],
    start: '07:30',
    end: '08:30',
    room: 'Room 204',
    grading: QUARTERS,
    hasExams: true,
  },
  {
    subject: SCIENCE,
    section: SAMPAGUITA,
    days: ['mon', 'wed', 'fri'],
    start: '08:45',
    end: '09:45',
    room: 'Science Laboratory',
    grading: QUARTERS,
    hasExams: false,
  },
  {
    subject: ENGLISH,
    section: { grade: 7, name: 'Narra', size: 42 },
    days: ['tue', 'thu', 'fri'],
    start: '10:00',
    end: '11:00',
    room: 'Room 112',
    grading: terms('ks23_academic'),
    hasExams: true,
  },
  {
    subject: ARALING_PANLIPUNAN,
    section: { grade: 9, name: 'Rizal', size: 35 },
    days: ['mon', 'wed', 'fri'],
    start: '13:00',
    end: '14:00',
    room: 'Room 301',
    grading: terms('ks23_academic', 'raw'),
    hasExams: false,
  },
  {
    subject: MAPEH,
    section: { grade: 10, name: 'Emerald', size: 40 },
    days: ['tue', 'thu', 'sat'],
    start: '14:15',
    end: '15:15',
    room: 'Covered Court',
    grading: terms('ks23_epp_tle_mapeh'),
    hasExams: true,
  },
  {
    subject: PROGRAMMING,
    section: { grade: 11, name: 'Turing', size: 27 },
    days: ['sat', 'sun'],
    start: '09:00',
    end: '11:00',
    room: 'Computer Laboratory 2',
    grading: QUARTERS,
    hasExams: true,
  },
  {
    subject: ENGLISH,
    section: SAMPAGUITA,
    days: ['fri'],
    start: '15:30',
    end: '16:30',
    room: 'Library',
    grading: terms('ks23_academic'),
    hasExams: false,
    isArchived: true,
  },
];

/** The classes that a school gave her. */
export const ASSIGNED_CLASSES: ClassPlan[] = [
  {
    subject: FILIPINO,
    section: { grade: 9, name: 'Mabini', size: 36 },
    days: ['mon', 'wed'],
    start: '15:30',
    end: '16:30',
    room: 'Silid 8',
    grading: QUARTERS,
    hasExams: true,
  },
  {
    subject: VALUES_EDUCATION,
    section: { grade: 10, name: 'Luna', size: 33 },
    days: ['tue', 'fri'],
    start: '15:30',
    end: '16:30',
    room: 'Silid 14',
    grading: terms('ks23_values'),
    hasExams: true,
  },
];
