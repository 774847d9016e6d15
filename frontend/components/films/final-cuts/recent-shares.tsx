import type { SocialShare } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/** Where a film was published before. */
export function RecentShares({ shares = [] }: { shares?: readonly SocialShare[] }) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  if (shares.length === 0) return null
  return (
    <section className="flex flex-col gap-2">
      <h3 className="text-ui-13 font-medium">{copy('Recent shares')}</h3>
      <ul className="flex flex-col gap-2 text-ui-12">
        {shares.slice(0, 4).map(({ platform, status, shared_at: time, share_id: id, post_url: address }) => (
          <li key={id ?? `${platform} ${time}`}>
            <p className="flex justify-between gap-4">
              {time && new Date(time).toLocaleString(language, { dateStyle: 'medium', timeStyle: 'short' })}
              <span className="text-ink-2">{copy(inWords(status))}</span>
            </p>
            {/* The window opens no outside pages, so the address is there to be copied. */}
            {address && <p className="wrap-anywhere text-ink-2 select-all">{address}</p>}
          </li>
        ))}
      </ul>
    </section>
  )
}

const statusLabels = new Map([
  ['published', text('Published')],
  ['submitted', text('Submitted')],
  ['pending', text('Pending')],
  ['failed', text('Failed')],
])

/** What only a newer service knows is told as it calls it: `on_hold` as "On Hold". */
const inWords = (status: string) =>
  statusLabels.get(status) ??
  status.replaceAll('_', ' ').replace(/\b\p{L}/gu, (letter) => letter.toUpperCase())
