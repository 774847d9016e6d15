/*
 * Shows the sheets of a storyboard as numbered cards, or a spinner while they are first read, or a
 * way to the setup when there are none. The list and the steps belong to the shared workflow, and
 * nothing is kept here. A click hands the version back to the workflow, which picks the step that
 * suits its state. A sheet without a picture shows its status instead and can't be opened.
 */
import { Image } from '@/frontend/components/media/tiles/image'
import { LabeledSpinner, Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { KeyframeSheetVersion } from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import { KEYFRAME_SHEET_MODELS } from '@/frontend/lib/films/keyframe-sheets/sheet-options'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { sheetStatusWord } from './sheet-words'
import type { SheetWorkflow } from './use-sheet-workflow'

/** All sheets of the sequence, the newest first. */
export function VersionsStep({ workflow }: { workflow: SheetWorkflow }) {
  const { copy } = useLanguage()
  const { versions, sheets, setStep, openVersion } = workflow
  // An undefined list hasn't been read yet, which differs from an empty one. After a failed
  // reading nothing is shown, since a spinner would promise that something is still coming.
  if (!versions) {
    return sheets.query.isError ? null : (
      <LabeledSpinner text={copy('Loading versions…')} className="m-auto" />
    )
  }
  if (versions.length === 0) {
    return (
      <div className="m-auto flex flex-col items-center gap-4 py-16 text-ui-13 text-ink-2">
        {copy('Generated versions will appear here.')}
        <StudioButton onClick={() => setStep(0)}>{copy('Set up a sheet')}</StudioButton>
      </div>
    )
  }
  // Numbers count down from the length: of three versions, the first in the list is 3 and the last
  // is 1. A new sheet put in front thus leaves the older numbers as they were.
  return (
    <ul className="grid gap-4 @min-[36rem]:grid-cols-2 @min-[60rem]:grid-cols-3">
      {versions.map((version, index) => (
        <li key={version.sheet.id}>
          <VersionCard
            version={version}
            number={versions.length - index}
            onOpen={() => openVersion(version)}
          />
          {/* A sheet takes minutes, and whoever waits may not see it arrive. */}
          <p role="status" className="sr-only">
            {copy(
              'Version {0} · {1}',
              versions.length - index,
              copy(version.url ? 'Ready' : sheetStatusWord(version.status)),
            )}
          </p>
        </li>
      ))}
    </ul>
  )
}

interface VersionCardProps {
  version: KeyframeSheetVersion
  number: number
  onOpen: () => void
}

function VersionCard({ version, number, onOpen }: VersionCardProps) {
  const { copy, language } = useLanguage()
  const { sheet, frames, url, status, error } = version
  // Labels are taken by position: a model whose name contains "nano" gets the first, and whichever
  // else gets the second. The order of the options therefore matters here.
  const [nano, other] = KEYFRAME_SHEET_MODELS
  // Absent for a sheet that isn't part of a chain. Its index counts from zero, so index 0 of 3
  // parts reads as sheet 1 of 3.
  const chain = sheet.settings?.keyframe_chain
  const created = new Date(sheet.created_at).toLocaleString(language, {
    dateStyle: 'medium',
    timeStyle: 'short',
  })
  // Spans are laid out as blocks inside, because HTML allows only phrasing content in a button.
  return (
    <button
      type="button"
      disabled={!url}
      onClick={onOpen}
      className="flex size-full flex-col overflow-hidden rounded-surface border border-hairline text-left transition-colors enabled:hover:bg-ink/5"
    >
      <span className="grid h-64 w-full place-items-center bg-ink/5 p-2">
        {url ? (
          <Image
            src={toProxyMediaUrl(url)}
            alt={copy('Keyframe sheet version {0}', number)}
            className="max-h-60 max-w-full rounded-[6px]"
          />
        ) : (
          <span className="flex items-center gap-2 text-ui-13 text-ink-2">
            {(status === 'queued' || status === 'running') && <Spinner size="sm" />}
            {copy(sheetStatusWord(status))}
          </span>
        )}
      </span>
      <span className="flex flex-col gap-1 p-3 text-ui-12 text-ink-2">
        <span className="text-ui-13 font-medium text-ink">
          {copy('Version {0} · {1}', number, (sheet.model.includes('nano') ? nano : other).label)}
        </span>
        <span className="tabular-nums">
          {chain && `${copy('Sheet {0} of {1}', chain.index + 1, chain.parts.length)} · `}
          {copy('{0} boundaries · {1}', frames.length, created)}
        </span>
        {error && <span className="text-fault">{copy(error)}</span>}
      </span>
    </button>
  )
}
