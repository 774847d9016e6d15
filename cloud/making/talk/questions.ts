import { findAll, plainText, type Vocabulary } from '../pictures/words/find-words'

/** What people ask anybody, whatever their story tells. */
const questions = {
  name: `who are you|your name|introduce yourself|about yourself|wer bist du|wer sind sie|dein name|hei(?:ss|ß)t du|quien eres|te llamas|tu nombre|
    qui es-tu|qui etes|t'appelles|ton nom|chi sei|ti chiami|tuo nome|quem e voce|quem es|seu nome||あなたは誰|誰ですか|名前`,
  mood: `how are you|how do you feel|how do you do|wie geht|wie fuhlst|como estas|que tal|comment vas|comment allez|ca va|come stai|come va|
    como vai|como esta||元気|気分`,
  wish: `do you want|your (wish|goal|dream)|you dream|you hope|willst du|wunschst du|dein (wunsch|ziel|traum)|quieres|tu sueno|veux-tu|tu veux|
    ton reve|vuoi|sogni|voce quer|seu sonho||望み|夢|したいこと|欲しい`,
  fear: `afraid|scare|fear|frighten|angst|furchte|miedo|temes|peur|crains|paura|temi.|medo||怖|恐れ`,
  work: `do for a living|your (job|work|trade|profession)|you work|arbeitest|beruf|trabajas|trabajo|travail|metier|lavor|mestiere|trabalh||仕事|職業`,
  age: `how old|your age|wie alt|cuantos anos|quel age|quanti anni|quantos anos||何歳|いくつ`,
} satisfies Vocabulary<string>

export type CommonQuestion = keyof typeof questions

export function commonQuestionsIn(question: string): CommonQuestion[] {
  return findAll<CommonQuestion>(tidy, plainText(question)).map(({ meaning }) => meaning)
}

const tidy = Object.fromEntries(
  Object.entries(questions).map(([meaning, words]) => [meaning, words.replace(/\n\s*/g, '')]),
) as typeof questions
