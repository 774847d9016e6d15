/** Names with their values, without those that have none. */
export function TechnicalFacts({ facts }: { facts: readonly (readonly [string, string | undefined])[] }) {
  return (
    <dl className="grid grid-cols-[auto_1fr] gap-x-6 gap-y-1 px-2 py-1 text-ui-12">
      {facts.map(
        ([name, value]) =>
          value && (
            <div key={name} className="contents">
              <dt className="text-ink-2">{name}</dt>
              <dd className="tabular-nums">{value}</dd>
            </div>
          ),
      )}
    </dl>
  )
}
