import cv from '@techstark/opencv-js'

/** Resolves when the library can be used. The library itself can't be awaited: it never stops resolving. */
export async function openCvIsReady(): Promise<void> {
  if ('Mat' in cv) return
  await new Promise<void>((resolve) => {
    cv.onRuntimeInitialized = resolve
  })
}

type Keep = <Kept extends { delete(): void }>(kept: Kept) => Kept

/** Frees what the work keeps: the library's memory lies outside of what is cleared by itself. */
export function freeing<Result>(work: (keep: Keep) => Result): Result {
  const all: { delete(): void }[] = []
  try {
    return work((kept) => {
      all.push(kept)
      return kept
    })
  } finally {
    for (const kept of all) kept.delete()
  }
}
