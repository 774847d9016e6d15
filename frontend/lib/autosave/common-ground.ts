import type { Join, Joined } from './join-changes'

/** What the service holds of a document. */
export interface Held<Value, Version> {
  value: Value
  version?: Version
}

/** Tells what somebody has changed of a document from what others have, by the state that both know. */
export function createCommonGround<Value>(opened: Value, isSame: (one: Value, other: Value) => boolean) {
  let base = opened
  /** Sent without an answer. The service may have taken it all the same. */
  let unheard: Value[] = []
  let known = [opened]
  const isEven = ({ own, theirs }: Joined<Value>) => isSame(own, theirs)

  return {
    read: () => base,
    readHeld: (): readonly Value[] => [base, ...unheard],
    /** The service holds this. */
    agree(value: Value) {
      base = value
      unheard = []
      known = [value, ...known].slice(0, 20)
    },
    send: (value: Value) => void unheard.push(value),
    /** Without versions, what was read may be older than the last save. */
    isKnown: (value: Value) => [...unheard, ...known].some((one) => isSame(one, value)),
    join(join: Join<Value>, own: Value, theirs: Value) {
      const isTaken = (sent: Value) => {
        const joined = join(base, sent, theirs)
        return isEven(joined) && isSame(joined.own, theirs)
      }
      const joined = join(unheard.findLast(isTaken) ?? base, own, theirs)
      return { ...joined, isEven: isEven(joined) }
    },
  }
}
