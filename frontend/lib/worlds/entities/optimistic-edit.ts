import type { MutationFunctionContext } from '@tanstack/react-query'

interface Edit<Stored, Input> {
  /** The cached record that the edit changes. */
  keyOf: (input: Input) => string[]
  edit: (record: Stored, input: Input) => Stored
  /** Further entries that a screen reads the change from. */
  alsoRefresh?: (input: Input) => string[][]
}

/** Mutation callbacks that show an edit at once, and take it back when the service refuses it. */
export function optimisticEdit<Stored, Input>({ keyOf, edit, alsoRefresh }: Edit<Stored, Input>) {
  return {
    async onMutate(input: Input, { client }: MutationFunctionContext) {
      const queryKey = keyOf(input)
      // A read that is under way would bring the old record back.
      await client.cancelQueries({ queryKey, exact: true })
      const before = client.getQueryData<Stored>(queryKey)
      if (before) client.setQueryData(queryKey, edit(before, input))
      return { before }
    },
    onError(
      _failure: Error,
      input: Input,
      shown: { before: Stored | undefined } | undefined,
      { client }: MutationFunctionContext,
    ) {
      if (shown?.before) client.setQueryData(keyOf(input), shown.before)
    },
    onSettled(
      _stored: unknown,
      _failure: Error | null,
      input: Input,
      _shown: unknown,
      { client }: MutationFunctionContext,
    ) {
      for (const queryKey of [keyOf(input), ...(alsoRefresh?.(input) ?? [])]) {
        void client.invalidateQueries({ queryKey })
      }
    },
  }
}
