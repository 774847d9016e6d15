/*
 * Shows a script's state in one row, with a menu of its versions and the actions for the one it
 * rests on. Everything is read from the `writer` passed in, so the row keeps no state of its own:
 * a choice in the menu goes to `writer.open`, and the row follows what the writer then reports.
 */
import { ScrollText } from 'lucide-react'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { ScriptVersionActions } from '@/frontend/components/writing/texts/script-version-actions'
import { describeScript } from '@/frontend/components/writing/texts/script-version-panel'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { saveStatusLabels, scriptStatusLabel } from '@/frontend/lib/writing/scripts/script-status'
import type { ChapterScriptWriter } from './use-chapter-script-writer'

/** Versions and approval of a script in one row. */
export function ScriptToolbar({ writer }: { writer: ChapterScriptWriter }) {
  const copy = useStudioCopy()
  // Empty as long as there is no script, which also leaves out the menu.
  const versions = writer.script?.revisions ?? []
  // Undefined when no version in the list has the writer's `baseId`.
  const open = versions.find(({ id }) => id === writer.baseId)
  return (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-2 border-b border-hairline px-4 py-2 sm:px-6">
      <ScrollText aria-hidden className="size-4 text-ink-2" />
      <span className="text-ui-13 font-medium">{copy('Script')}</span>
      <span role="status" className="mr-auto text-ui-12 text-ink-2">
        {writer.status === 'error' ? copy(saveStatusLabels.error) : describeScript(writer, open, copy)}
      </span>
      {versions.length > 0 && (
        <PlainSelect
          aria-label={copy('Script versions')}
          placeholder={copy('Versions')}
          className="h-8 w-auto"
          value={writer.baseId ?? ''}
          options={versions.map(({ id, revision_number: number, status }) => ({
            value: id,
            label: `${copy('Version {0}', number)} · ${copy(scriptStatusLabel(status))}`,
          }))}
          onChange={(id) => {
            // The menu gives back an id, but `writer.open` takes the whole version. An id that
            // matches none changes nothing.
            const version = versions.find((each) => each.id === id)
            if (version) void writer.open(version)
          }}
        />
      )}
      <ScriptVersionActions writing={writer} open={open} approveLabel={copy('Approve')} size="sm" />
    </div>
  )
}
