/*
 * Fills the stage of a Shot that has nothing to show for the wanted kind. It offers to generate,
 * to add something existing and, for a Frame, to extract one from a neighbouring clip. The
 * extraction handlers arrive as optional props, and their presence alone decides whether the
 * button works or a hint explains what is needed. During playback only a plain message appears.
 */
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import { type TakeMediaType, takeRole } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { type FrameExtraction, NeighbourFrameItems } from './neighbour-frame-items'
import { StageMessage, StageSurface } from './stage-surface'

export interface EmptyStageProps extends FrameExtraction {
  /** The whole sequence plays, and has come to this Shot. */
  isPlaying: boolean
  /**
   * Selects the set of texts and the role for adding. Only image brings in the extraction.
   */
  emptyKind: TakeMediaType
  /** What the Shot’s first clip begins with. */
  continuityNote?: string
  onOpenOptions: () => void
  /** Adds something that exists already. */
  onAttachRole: (role: ShotMediaRole) => void
}

/**
 * Kept untranslated, since this is built once when the module loads. The component passes each
 * text through copy as it renders.
 */
const texts = {
  video: {
    title: text('No Clip yet'),
    text: text('Create the first clip for this shot, or add one you already have.'),
    generate: text('Generate Clip'),
    add: text('Add existing Clip'),
  },
  image: {
    title: text('No Frame yet'),
    text: text('Create the first frame for this shot, or add one you already have.'),
    generate: text('Generate Frame'),
    add: text('Add existing Frame'),
  },
}

export function EmptyStage({
  isPlaying,
  emptyKind,
  continuityNote,
  onOpenOptions,
  onAttachRole,
  ...extraction
}: EmptyStageProps) {
  const copy = useStudioCopy()
  // Playback moves on by itself, so no actions are offered here.
  if (isPlaying) {
    return (
      <StageSurface>
        <StageMessage title={copy('No media for this Shot')} />
      </StageSurface>
    )
  }
  const said = texts[emptyKind]
  // One handler is enough: with only the next Shot’s clip there, the first is undefined and ??
  // goes on to the second.
  const canExtract = Boolean(extraction.onExtractLastFrame ?? extraction.onExtractNextFirstFrame)
  return (
    <StageSurface>
      <StageMessage title={copy(said.title)} text={copy(said.text)}>
        <StudioButton variant="primary" onClick={onOpenOptions}>
          {copy(said.generate)}
        </StudioButton>
        <StudioButton onClick={() => onAttachRole(takeRole(emptyKind))}>{copy(said.add)}</StudioButton>
        {emptyKind === 'image' && <ExtractFrameButton {...extraction} canExtract={canExtract} />}
      </StageMessage>
      {continuityNote && <p className="mt-3 text-ui-12 text-ink-2">{continuityNote}</p>}
      {emptyKind === 'image' && !canExtract && (
        <p className="mt-3 text-ui-12 text-balance text-ink-2">
          {copy('Add a Clip to the previous or next Shot to extract a Frame.')}
        </p>
      )}
    </StageSurface>
  )
}

function ExtractFrameButton({ canExtract, ...extraction }: FrameExtraction & { canExtract: boolean }) {
  const { extractingFrame } = extraction
  const copy = useStudioCopy()
  // A running extraction comes first: it disables the button and shows the spinner even where
  // canExtract is true, so a second one can't be started from here.
  if (extractingFrame || !canExtract) {
    return (
      <StudioButton
        disabled
        aria-busy={extractingFrame}
        title={copy('Add a Clip to the previous or next Shot first')}
      >
        {extractingFrame && <Spinner size="sm" />}
        {extractingFrame ? copy('Extracting…') : copy('Extract Frame')}
      </StudioButton>
    )
  }
  // Reached only with at least one handler, so the menu has at least one entry.
  return (
    <MenuOnDemand
      align="center"
      button={
        <StudioButton title={copy('Extract a Frame from a neighboring Clip')}>
          {copy('Extract Frame')}
        </StudioButton>
      }
    >
      {() => <NeighbourFrameItems {...extraction} />}
    </MenuOnDemand>
  )
}
