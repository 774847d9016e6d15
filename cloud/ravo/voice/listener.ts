/*
 * Serves `learnWords` to the crew through which `openEars` has words learned.
 */
import { serveCrew } from '@/cloud/artists/crew-member'
import { learnWords } from './learn-words'

const lessons = { learnWords }

export type Lessons = typeof lessons

serveCrew(lessons)
