import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { countWordRuns, languageModel } from './language-model'
import { dictionaryOf } from './pronunciations'
import { speechModel } from './speech-model'
import { type Topic, vocabularyOf } from './vocabulary'

interface Lesson {
  topic: Topic
  /** Where the recogniser will look for its words. */
  folder: string
}

/** Writes down what is likely to be said. Gives how names and whole questions are written, by how they sound. */
export async function learnWords({ topic, folder }: Lesson): Promise<Map<string, string>> {
  const known = await readFile(`${speechModel}/cmudict-en-us.dict`, 'utf8')
  const { sentences, written } = vocabularyOf(topic)
  const runs = countWordRuns(sentences)
  await Promise.all([
    writeFile(join(folder, 'words.dict'), dictionaryOf(runs[0], known)),
    writeFile(join(folder, 'words.lm'), languageModel(runs)),
  ])
  return written
}
