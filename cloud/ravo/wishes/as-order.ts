import { creating } from './read-creation'
import { anyKind } from './wish'

/** What people say in place of "create". */
const ways: readonly (readonly [said: RegExp, order: string])[] = [
  // "New character: Lin"
  [new RegExp(`^(?:a )?new (?=(?:${anyKind})\\b)`, 'i'), 'create '],
  [
    new RegExp(
      `^(?:start|begin|open)\\s+(?=(?:an?|another|my|the)\\s+(?:new\\s+)?(?:${anyKind})\\s+(?:called|named|titled)\\b)`,
      'i',
    ),
    'create ',
  ],
  [new RegExp(`^(?:start|begin)\\s+(?=(?:an?|another)\\s+(?:new\\s+)?(?:${anyKind})\\b)`, 'i'), 'create '],
  [
    new RegExp(
      `^it (?:has|contains|needs|(?:begins|starts|opens) with) (?=.{1,20}(?:${anyKind}) (?:called|named|titled)\\b)`,
      'i',
    ),
    'create ',
  ],
  [new RegExp(`^i(?: want| need| would like|['’]d like) to (?=(?:${creating})\\b)`, 'i'), ''],
  [/^i(?: want| need| would like|['’]d like)(?= (?:an?|another|some|two|three) )/i, 'create'],
  // "Add a lighthouse keeper named Runa, 62"
  [
    new RegExp(
      `^(?:${creating}) (an? (?!(?:[\\p{L}-]+ ){0,4}(?:${anyKind})\\b)[\\p{L} -]{2,40}?),? (?:called|named) (.{1,40}?)(?=[,.!]|\\s(?:who|with|from|in)\\s|$)`,
      'iu',
    ),
    'create $2, $1',
  ],
  [
    new RegExp(`^(?:${creating}) (.{1,80}?) as an? (?:new )?(${anyKind})[.!?]*$`, 'i'),
    'create a $2 called $1',
  ],
]

/** "I need a character called Mara" is read as "create a character called Mara". */
export const asOrder = (clause: string): string =>
  ways.reduce((words, [said, order]) => words.replace(said, order), clause)
