/*
 * Renders terms and their values as a description list in two columns.
 */
import { Fragment } from 'react'

type Fact = readonly [term: string, value: string]

/**
 * An undefined entry is skipped, so a caller can leave out a fact in place. Term and value joined
 * make the key, so no pair should occur twice.
 */
export function FactList({ facts }: { facts: readonly (Fact | undefined)[] }) {
  return (
    <dl className="grid grid-cols-[auto_1fr] gap-x-4 gap-y-1.5 text-ui-12">
      {facts.map(
        (fact) =>
          fact && (
            <Fragment key={fact.join()}>
              <dt className="text-ink-2">{fact[0]}</dt>
              <dd className="min-w-0 text-right wrap-anywhere">{fact[1]}</dd>
            </Fragment>
          ),
      )}
    </dl>
  )
}
