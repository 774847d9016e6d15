/*
 * Runs the AI work on the sound of clips and holds the state of the sound effect dialog.
 * Extraction, captions and effect each have their own `useAiWork`, so one kind can be busy or have
 * failed without touching the others. Clips come in from the caller, or are read from the editor
 * store at the moment a key is pressed.
 */
import { useState } from 'react'
import type { MenuPlace } from '@/frontend/components/ui/pointer-menu'
import { toast } from '@/frontend/components/ui/toast'
import { clipHasExtractedAudio } from '@/frontend/lib/films/cut-document/extracted-sound'
import { type ClipContext, selectedVideoClipContext } from '@/frontend/lib/films/cut-editor/clip-context'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { placeAudioOfClip } from '@/frontend/lib/films/cut-editor/extract-audio'
import type { SaveTarget } from '@/frontend/lib/films/cut-editor/save-cut-copy'
import { addSoundEffect } from '@/frontend/lib/films/cut-editor/sound-effect'
import { addCaptionsOfClip } from '@/frontend/lib/films/cut-editor/transcribe-clip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useAiWork } from './use-ai-work'

export type CutAiAudioActions = ReturnType<typeof useCutAiAudioActions>

/** What is made of the sound of clips: sounds of their own, captions, and sounds that fit the picture. */
export function useCutAiAudioActions(target: SaveTarget) {
  const copy = useStudioCopy()
  const extraction = useAiWork(
    async (sources: readonly ClipContext[], { at, trackId }: { at?: number; trackId?: string } = {}) => {
      // One offset for all sources, measured from the first, keeps the gaps between them: with
      // clips starting at 4 and 9 and `at` 10 it is 6 for both. Without `at` it is 0.
      const offset = at === undefined ? 0 : at - (sources[0]?.clip.start ?? 0)
      // A silent one would fail, and leave those behind it out.
      const heard = sources.filter(({ media }) => media.metadata?.hasAudio !== false)
      // If all are known to be silent they are tried nonetheless, so that the run fails and tells
      // why instead of ending without a word. They go one after another, and the first error ends
      // the loop.
      for (const source of heard.length > 0 ? heard : sources)
        await placeAudioOfClip({ ...source, target, offset, trackId })
    },
  )
  const captions = useAiWork((source: ClipContext) => addCaptionsOfClip(source, target))

  const [effectFor, setEffectFor] = useState<{ source: ClipContext; at: MenuPlace }>()
  const effect = useAiWork(async (source: ClipContext, prompt: string) => {
    const isPlaced = await addSoundEffect(source, prompt, target)
    // Reached only when the work succeeded. After an error the dialog stays open, with
    // `effect.failure` to show in it.
    setEffectFor(undefined)
    if (!isPlaced) toast(copy('Your sound effect is ready. You find it among the media of its movie.'))
  })

  return {
    extraction,
    captions,
    /** For the key, which asks no menu. */
    canExtractFromSelected: () => selectedSource() !== undefined,
    extractFromSelected: () => {
      const source = selectedSource()
      if (source) void extraction.run([source])
    },
    effect: {
      ...effect,
      shownFor: effectFor,
      // Refused while an effect is being made: there is one `effectFor`, and the running work
      // clears it at its end, which would close a dialog opened for another clip meanwhile.
      open(source: ClipContext, at: MenuPlace) {
        if (effect.isBusy) return
        effect.forget()
        setEffectFor({ source, at })
      },
      close: () => {
        if (!effect.isBusy) setEffectFor(undefined)
      },
    },
  }
}

/**
 * Undefined without a project, without a selected video clip, or when the sound of that clip was
 * extracted already, so the key can't extract it twice.
 */
function selectedSource() {
  const { project, selectedClips } = readCutEditor()
  const source = selectedVideoClipContext(project, selectedClips)
  return project && source && !clipHasExtractedAudio(project.timeline, source.clip) ? source : undefined
}
