/*
 * Turns the raw text of a panel script into a page for reading. Blank text gives a message;
 * otherwise the text is parsed into panels, failing that it is searched for looser headers, and
 * failing that it is rendered as ordinary Markdown. The panels found are drawn in order, a number
 * or picture on the left and the title, duration and beats on the right. Nothing is kept between
 * renders: the whole view follows from the text and the props.
 */
import type { ReactNode } from 'react'
import { Markdown } from '@/frontend/components/lore/markdown'
import { MARKDOWN_COMPACT_ELEMENTS } from '@/frontend/components/lore/markdown-elements'
import { MarkdownRenderer } from '@/frontend/components/lore/markdown-renderer'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import {
  getPanelDuration,
  panelScriptPreamble,
  type PanelScriptPanel,
  parsePanelScript,
} from '@/frontend/lib/writing/texts/panel-script'
import { panelWords } from './panel-words'

interface SceneScriptViewProps {
  value: string
  className?: string
  /** Translated. */
  emptyMessage?: string
  /** Stands in place of a panel's number; the place counts from 0. */
  renderPanelMedia?: (panel: PanelScriptPanel, index: number) => ReactNode
  /**
   * Also chooses the wording for a panel without a title: that of scenes when set, that of
   * chapters otherwise.
   */
  showDurations?: boolean
}

/** A script to be read: the note, then panel by panel. */
export function SceneScriptView({
  value,
  className,
  emptyMessage,
  renderPanelMedia,
  showDurations = false,
}: SceneScriptViewProps) {
  const copy = useStudioCopy()
  // Text of nothing but spaces and line breaks counts as empty too, so it gets the message instead
  // of a blank page.
  if (!value.trim()) {
    const message = emptyMessage ?? copy('No panel beats yet. Click Edit to write the scene script.')
    return <p className={cn('text-ui-15 text-ink-2 italic', className)}>{message}</p>
  }
  // The looser search runs when parsing finds no panel at all. One proper header is enough to keep
  // it out, so the two kinds of panels don't mix.
  const written = parsePanelScript(value)
  const panels = written.length > 0 ? written : looseHeaders(value)
  if (panels.length === 0) {
    return <MarkdownRenderer content={value} showMetadata={false} className={className} />
  }
  // Either false or an empty string when there is no note, and React draws nothing for both.
  const note = written.length > 0 && panelScriptPreamble(value).trim()
  return (
    <div className={cn('flex flex-col gap-6 text-ui-15 leading-6', className)}>
      {note && <p className="whitespace-pre-line text-ink-2">{note}</p>}
      {panels.map((panel, index) => (
        <div
          // oxlint-disable-next-line react/no-array-index-key -- a panel is its place; numbers may repeat
          key={index}
          className={cn(
            'grid gap-x-4 gap-y-3',
            renderPanelMedia ? 'sm:grid-cols-[15rem_minmax(0,1fr)]' : 'grid-cols-[1.75rem_minmax(0,1fr)]',
          )}
        >
          {renderPanelMedia ? (
            <div>{renderPanelMedia(panel, index)}</div>
          ) : (
            <span className="text-ui-12 leading-6 text-ink-2 tabular-nums">
              {String(panel.number).padStart(2, '0')}
            </span>
          )}
          <Panel panel={panel} showDuration={showDurations} />
        </div>
      ))}
    </div>
  )
}

function Panel({ panel, showDuration }: { panel: PanelScriptPanel; showDuration: boolean }) {
  const copy = useStudioCopy()
  const { number, headerTitle, body } = panel
  // Worked out from the whole panel, so that one without a duration in its text still has a number
  // to show.
  const seconds = getPanelDuration(panel)
  return (
    <div className="min-w-0">
      <h3 className="flex items-baseline gap-3 font-semibold">
        <span className="min-w-0 flex-1 wrap-anywhere">
          {headerTitle.trim() || copy(panelWords(showDuration).one, number)}
        </span>
        {showDuration && (
          <span
            role="img"
            aria-label={copy('Panel {0} duration {1} seconds', number, seconds)}
            className="text-ui-12 font-normal text-ink-2 tabular-nums"
          >
            {seconds}s
          </span>
        )}
      </h3>
      {body.trim() && <PanelBeatLines text={body} />}
    </div>
  )
}

/**
 * Matches a cut at the start of a line, in capitals or not, with the spaces after it. "[CUT] Close
 * on her hands" thus becomes the label and "Close on her hands". Without the global flag the
 * expression keeps no position between calls, so it can be tested twice and then used to replace.
 */
const cut = /^(\[cut\]|CUT TO:)\s*/i

/** The beats of a panel, one to a line. */
export function PanelBeatLines({ text }: { text: string }) {
  const copy = useStudioCopy()
  // Trimming comes first, so that an indented cut is still recognised and a line of spaces becomes
  // empty and is filtered out below. What is left is rendered line by line, so Markdown that spans
  // several lines isn't read as one piece.
  const lines = text.split('\n').map((line) => line.trim())
  return (
    <div className="mt-1 flex flex-col gap-1 wrap-anywhere [&_p]:mb-0">
      {lines.filter(Boolean).map((line, index) => (
        // oxlint-disable-next-line react/no-array-index-key -- a line of a fixed text is its place
        <div key={index} className={cn(cut.test(line) && 'flex items-baseline gap-2')}>
          {cut.test(line) && (
            <span className="shrink-0 text-ui-11 font-medium text-ink-2">{copy('Cut to')}</span>
          )}
          <Markdown components={MARKDOWN_COMPACT_ELEMENTS}>{line.replace(cut, '')}</Markdown>
        </div>
      ))}
    </div>
  )
}

/** Headers that are indented too far, or otherwise not quite as they should be. */
function looseHeaders(text: string): PanelScriptPanel[] {
  // Trimming removes the indentation, so "      # Panel 2: Dawn" yields 2 and "Dawn". The colon is
  // required, while the title after it may be empty.
  const headers = text.split('\n').map((line) => /^#\s*Panel\s+(\d+):\s*(.*)$/i.exec(line.trim()))
  // Lines that aren't headers give an empty list and so vanish. The body stays empty, which leaves
  // such a panel with its number, title and duration but no beats.
  return headers.flatMap((header) =>
    header ? [{ number: Number(header[1]), headerTitle: header[2]?.trim() ?? '', body: '' }] : [],
  )
}
