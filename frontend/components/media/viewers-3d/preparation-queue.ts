const waiting: { address: string; begin: () => void }[] = []
let isBusy = false

/** Prepares one model after the other, so that the first shows without waiting for the last. */
export async function prepareInTurn<Result>(
  address: string,
  prepare: () => Promise<Result>,
): Promise<Result> {
  if (isBusy) await new Promise<void>((begin) => waiting.push({ address, begin }))
  isBusy = true
  try {
    return await prepare()
  } finally {
    const next = waiting.shift()
    // This one is drawn first.
    if (next) setTimeout(next.begin)
    else isBusy = false
  }
}

/** The graphics are busy: whatever is drawn now holds up the page. */
export const isPreparing = () => isBusy

/** Somebody looks at this one and at no other. */
export function prepareNext(address: string) {
  const place = waiting.findIndex((model) => model.address === address)
  if (place > 0) waiting.unshift(...waiting.splice(place, 1))
}
