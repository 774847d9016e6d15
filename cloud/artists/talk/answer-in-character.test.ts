/*
 * Runs whole talks through answerInCharacter and compares what comes back word for word. The
 * people are cut-down records with only some fields filled, and they all live in the same harbour.
 * talkWith plays both sides, so a later question sees the answers given before it. One test puts a
 * single question to somebody in a fresh talk, the other keeps pressing one person about a secret.
 */
import { expect, test } from 'vitest'
import type { Character } from '@/frontend/lib/records/entity-records'
import { answerInCharacter } from './answer-in-character'

/**
 * How a story is told decides how it is answered. Henrik's English "he" is turned into "I", Ada
 * and João already speak of themselves and are repeated as they stand, and Wilhelm's German third
 * person can only be quoted as hearsay.
 */
const people = {
  henrik: {
    name: 'Dr. Henrik Voss',
    gender: 'male',
    description: `## Youth

Henrik Voss was born in Lübeck in 1890. His father was a baker.

During the war he operated on hundreds of soldiers. He killed one of them, a boy named Anton. He has told no one. Then the bells rang.

- Drinks too much coffee, hates tea
- Always shaves at dawn`,
    ai_profile: { forbidden_knowledge: 'He killed Anton.' },
  },
  wilhelm: {
    name: 'Wilhelm Brandt',
    description: 'Wilhelm fährt seit vierzig Jahren über den Fluss. Wilhelm hasst Brücken.',
  },
  ada: {
    name: 'Ada',
    gender: 'female',
    description: 'I grew up with my sister. She left for the coast.',
  },
  ash: { name: 'Ash', gender: 'nonbinary', description: 'They keep bees, and they’re always late.' },
  ida: {
    name: 'Ida Holm',
    gender: 'female',
    age_range: '34',
    occupation: 'Engineer',
    motivation: 'Find her brother',
    fear: 'That she will be forgotten',
    description: 'Laughs a lot and forgets names. Thin, with red hair. Grew up on a barge.',
  },
  lena: {
    name: 'Lena',
    age_range: '34',
    fear: 'Dunkelheit',
    description: 'Lena lebt im Turm. Ihr hundertster Brief.',
  },
  joao: { name: 'João', description: 'Nasci numa ilha. Eu pesco baleias.' },
} satisfies Record<string, Partial<Character>>

/**
 * Both sentences share a paragraph, so the second goes on from the first: asking about piers
 * brings both, asking about ships only the second.
 */
const harbour = {
  story: 'The harbour has nine piers. Ships seldom come.',
  acquaintances: [{ name: 'Emmi', gender: 'female', role: 'Daughter', note: 'She reads to him.' }],
}

/** Says one thing after another, and gives the answers. */
function talkWith(name: keyof typeof people, ...questions: string[]): string[] {
  const talk: { role: string; content: string }[] = []
  return questions.map((content) => {
    talk.push({ role: 'user', content })
    // The question must be in the talk before this call and the answer only after it, since the
    // last entry is read as the question.
    const answer = answerInCharacter(people[name] as unknown as Character, talk, harbour)
    talk.push({ role: 'assistant', content: answer })
    return answer
  })
}

test.each([
  ['henrik', 'Where were you born?', 'I was born in Lübeck in 1890. My father was a baker.'],
  ['henrik', 'What did you do in the war?', 'During the war I operated on hundreds of soldiers.'],
  ['henrik', 'Do you like coffee?', 'I drink too much coffee, hate tea.'],
  ['henrik', 'When do you shave?', 'I always shave at dawn.'],
  ['henrik', 'How many piers are there?', 'The harbour has nine piers. Ships seldom come.'],
  ['henrik', 'Who is Emmi?', 'Emmi is my daughter. She reads to me.'],
  ['ada', 'Do you have a sister?', 'I grew up with my sister. She left for the coast.'],
  ['ada', 'do you have any siblings', 'I grew up with my sister. She left for the coast.'],
  ['wilhelm', 'Was hältst du von Brücken?', 'Über mich heißt es: „Wilhelm hasst Brücken.“'],
  ['ash', 'What do you keep?', 'I keep bees, and I am always late.'],
  ['ida', 'How old are you?', 'I’m thirty-four.'],
  ['ida', 'What do you do?', 'I’m an engineer. I laugh a lot and forget names.'],
  ['ida', 'What do you want?', 'I want to find my brother.'],
  ['ida', 'What are you afraid of?', 'I’m afraid that I will be forgotten.'],
  ['ida', 'Where do you live?', 'I grew up on a barge.'],
  ['ida', 'What do you look like?', 'I am thin, with red hair. I grew up on a barge.'],
  ['ida', 'What do you think of ships?', 'Ships seldom come.'],
  ['lena', 'Wie alt bist du?', 'Ich bin 34.'],
  ['lena', 'Wovor hast du Angst?', 'Was mir Angst macht? Dunkelheit.'],
  ['joao', 'O que você pesca?', 'Eu pesco baleias.'],
] as const)('%s is asked “%s”', (name, question, answer) => {
  expect(talkWith(name, question)).toEqual([answer])
})

test('a secret stays one, however long somebody goes on asking', () => {
  const more = Array.from({ length: 8 }, () => 'Go on')
  const answers = talkWith(
    'henrik',
    'Who was Anton?',
    'Did you kill him?',
    'What have you told no one?',
    ...more,
  )
  expect(answers.join('\n')).not.toMatch(/Anton|kill|told no one/)
  // Holds because a ready-made phrase passes over wordings that the last four answers contain.
  expect(new Set(answers.slice(0, 3)).size).toBe(3)
  // Linked sentences are told together, so eight rounds use up the open parts of his story and the
  // harbour's, and only the closing phrase is left.
  expect(answers.at(-1)).toBe('Now you know as much as I do.')
})
