/*
 * Shows what came of a generation whose type yields files, and nothing for other types.
 * GenerationResult adds the heading and the notices for a result that is only partly delivered;
 * Content then picks one body by testing the possible states in order. Content also keeps the
 * addresses that were reported missing: GenerationFiles adds to them through onMissing and gets
 * the list back.
 */
import { TriangleAlert } from 'lucide-react'
import { useState } from 'react'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import {
  failedDelivery,
  generationResults,
  isBeingStored,
} from '@/frontend/lib/making/generations/generation-outcome'
import { GenerationFiles } from './generation-files'
import type { PictureSet } from './picture-set-viewer'
import { UnsavedFile } from './unsaved-file'

/**
 * An operation that is not listed here gets no result section at all, so a new type that makes
 * files has to be added.
 */
const typesWithFiles = [
  'image_generation',
  'image_upscaling',
  'upscale',
  'video_generation',
  'multi_speaker_lip_sync',
  'audio_generation',
  'model3d_generation',
  'splat_generation',
]

interface GenerationResultProps {
  generation: AiGeneration
  onOpenPictures: (set: PictureSet) => void
}

/** The files that came of a generation, or why there are none. */
export function GenerationResult({ generation, onOpenPictures }: GenerationResultProps) {
  const copy = useStudioCopy()
  if (!typesWithFiles.includes(generation.operation)) return null
  // Holds for a complete result too; a notice needs a failed or pending delivery as well. With no
  // files at all the notices stay away, since Content then explains the state.
  const isPartial = generationResults(generation).length > 0
  return (
    <section aria-labelledby="generation-result" className="flex flex-col gap-3 text-ui-13 text-ink-2">
      <h2 id="generation-result" className="text-ui-18 text-ink">
        {copy('Result')}
      </h2>
      {isPartial && failedDelivery(generation) && (
        <p className="text-fault">
          {copy(
            'Some files could not be saved. The available files are shown below; credits for undelivered files have been returned.',
          )}
        </p>
      )}
      {isPartial && generation.deliveries?.some(isBeingStored) && (
        <p>{copy('Other files from this generation are still being saved.')}</p>
      )}
      <Content generation={generation} onOpenPictures={onOpenPictures} />
    </section>
  )
}

function Content({ generation, onOpenPictures }: GenerationResultProps) {
  const copy = useStudioCopy()
  // Kept only while this component is mounted, so after a remount the files are tried afresh.
  const [missing, setMissing] = useState<readonly string[]>([])
  const results = generationResults(generation)
  const { status } = generation

  // The order of these tests matters. A running generation shows the spinner even if it has
  // results, whereas the two storage cases apply only until there is a first result.
  if (status === 'generating') return <LabeledSpinner size="sm" text={copy('Still generating…')} />
  if (results.length === 0 && isBeingStored(generation)) {
    const sentence = copy('Generation finished. Saving the file now. This page updates automatically.')
    return <LabeledSpinner size="sm" text={sentence} />
  }
  if (results.length === 0 && status === 'storage_failed') return <UnsavedFile generation={generation} />
  if (status === 'failed') return <p>{copy(generation.failure || 'This generation failed.')}</p>
  if (status === 'canceled') return <p>{copy('This generation was canceled.')}</p>
  // This is also true of an empty list, so a generation without results that passed the tests
  // above ends here. With two results and one of them missing it is false, and GenerationFiles
  // gets both.
  if (results.every((url) => missing.includes(url))) {
    return (
      <p className="flex items-center gap-2">
        <TriangleAlert aria-hidden className="size-4 shrink-0" />
        {copy('This asset is no longer available. It may have been deleted or the file has expired.')}
      </p>
    )
  }
  return (
    <GenerationFiles
      generation={generation}
      urls={results}
      missing={missing}
      onMissing={(url) => setMissing((known) => [...known, url])}
      onOpenPictures={onOpenPictures}
    />
  )
}
