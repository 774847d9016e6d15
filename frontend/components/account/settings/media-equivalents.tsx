/*
 * Turns a storage size into rough counts of media files, one line for each kind. English gets the
 * compact number format, other languages their own locale's grouping.
 */
import { formatCompactCount, mediaEquivalentCounts } from '@/frontend/lib/account/plan-facts'
import { useLanguage } from '@/frontend/lib/language/language-provider'

/** A size, told in files of one kind. */
export function MediaEquivalents({ limitBytes }: { limitBytes: number }) {
  const { copy, language } = useLanguage()
  // Every line but the last ends in “or”: with three counts, places 0 and 1 get it and place 2
  // doesn't.
  const counts = mediaEquivalentCounts(limitBytes)
  return (
    <div className="text-ui-12 text-ink-2">
      <p>{copy('About this much media')}</p>
      <ul className="mt-1">
        {counts.map(({ label, count }, place) => (
          <li key={label} className="tabular-nums">
            ≈ {language === 'en' ? formatCompactCount(count) : count.toLocaleString(language)} {copy(label)}
            {place < counts.length - 1 && ` ${copy('or')}`}
          </li>
        ))}
      </ul>
    </div>
  )
}
