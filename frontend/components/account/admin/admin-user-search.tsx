/*
 * Searches for people and reports the one that is pressed. The typed words are kept here and feed
 * the query, while the selection belongs to the parent and comes back as a prop. The list shows
 * the email first, then the name or id, and a badge with the plan or the disabled state.
 */
import { useState } from 'react'
import { Badge } from '@/frontend/components/ui/badge'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { useAdminUsers } from '@/frontend/lib/account/admin/admin-users'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface AdminUserSearchProps {
  /**
   * The id of the chosen person. It isn't tied to the results: new words can take that person out
   * of the list, and the choice still stands until another row is pressed.
   */
  selected: string
  onSelect: (userId: string) => void
}

export function AdminUserSearch({ selected, onSelect }: AdminUserSearchProps) {
  const copy = useStudioCopy()
  const [words, setWords] = useState('')
  // Asks for ten people at most and offers no further pages, so someone lower down is found by
  // typing more.
  const query = useAdminUsers({ query: words, pageSize: 10 })
  // Empty both before the first answer and when nobody matches. ReadList therefore gets the query
  // as well, along with separate words for waiting and for an empty result.
  const users = query.data?.users ?? []
  // In the rows, || also replaces an empty name with the id and an empty plan with "free", which
  // ?? would leave blank. A disabled account shows that badge in place of its plan.
  return (
    <section className="flex min-w-0 flex-col gap-3 md:sticky md:top-20 md:self-start">
      <h4 className="flex min-h-7.5 items-center text-ui-13 font-medium">{copy('User search')}</h4>
      <StudioSearchField
        className="flex-none"
        label={copy('User search')}
        placeholder={copy('Search by email, name, or id')}
        query={words}
        onQueryChange={setWords}
      />
      <ReadList
        query={query}
        isEmpty={users.length === 0}
        room="lines"
        waiting={copy('Loading users...')}
        empty={copy('No users found.')}
      >
        <ul className="flex flex-col gap-1">
          {users.map(({ id, email, name, storage_plan, admin_disabled_at }) => (
            <li key={id}>
              <button
                type="button"
                aria-pressed={id === selected}
                onClick={() => onSelect(id)}
                className={cn(
                  'flex w-full items-center gap-3 rounded-control px-3 py-2 text-left transition-colors duration-150 motion-reduce:transition-none',
                  id === selected ? 'bg-ink/10' : 'hover:bg-ink/5',
                )}
              >
                <span className="min-w-0 flex-1">
                  <span className="block truncate text-ui-13 font-medium">{email}</span>
                  <span className="block truncate text-ui-12 text-ink-2">{name || id}</span>
                </span>
                {admin_disabled_at ? (
                  <Badge variant="secondary" className="border-transparent bg-fault/15 text-fault">
                    {copy('Disabled')}
                  </Badge>
                ) : (
                  <Badge variant="secondary">{storage_plan || 'free'}</Badge>
                )}
              </button>
            </li>
          ))}
        </ul>
      </ReadList>
    </section>
  )
}
