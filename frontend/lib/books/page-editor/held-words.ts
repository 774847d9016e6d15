/** Words that fields hold back while somebody types. */
export function createHeldWords() {
  const fields = new Set<() => void>()
  let isHandingOver = false
  return {
    hold: (handOver: () => void) => {
      fields.add(handOver)
      return () => void fields.delete(handOver)
    },
    handOver: () => {
      // What the fields hand over is an edit, too.
      if (isHandingOver) return
      isHandingOver = true
      try {
        for (const handOver of fields) handOver()
      } finally {
        isHandingOver = false
      }
    },
  }
}

export type HeldWords = ReturnType<typeof createHeldWords>
