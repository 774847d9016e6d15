/*
 * Lets a person pick a file for one slot of a target, uploads it and writes the returned address
 * into the settings. `upload(target)(slot)` opens the chooser and passes the file to `add`, which
 * lists the upload in `underWay` so that `uploadingSlot` can name the busy slot. Addresses are
 * written into the current settings, so uploads may finish in any order.
 */
import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { untilStored } from '@/frontend/lib/autosave/unsaved-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { type PickTarget, readAddresses, withAddress } from '@/frontend/lib/making/pick-targets/pick-target'
import { useTempUpload } from '@/frontend/lib/media/media-operations'
import { checkReferenceClip } from '@/frontend/lib/media/reference-files'
import { UPLOAD_EXTENSIONS } from '@/frontend/lib/media/upload-rules'

type Target = PickTarget<VideoGenerationSettings>

/** Puts files of one's own among a clip's references. They arrive also when their form is gone by then. */
export function useReferenceUpload({ settings, actions }: VideoSettingsStore) {
  const copy = useStudioCopy()
  const { mutateAsync: upload } = useTempUpload()
  const [underWay, setUnderWay] = useState<readonly { target: Target; slot: number }[]>([])

  const add = async (target: Target, slot: number, file: File) => {
    const place = { target, slot }
    // Settled before the waiting begins. With two addresses, slot 1 is replaced in place, while
    // slot 2 is new; if another file lands there first, this one goes to slot 3.
    const isNew = slot >= readAddresses(target, settings).length
    setUnderWay((places) => [...places, place])
    try {
      // A clip that fails this check goes straight to the catch, before anything is uploaded.
      if (target.kind !== 'image') await checkReferenceClip(file, target.kind)
      const { url } = await upload({ blob: file, filename: file.name })
      // Without an address the upload counts as failed, so no empty entry reaches the settings.
      if (!url) throw new Error(text('The upload did not return a media URL.'))
      actions.change((current) =>
        // Another file may have taken the empty slot meanwhile.
        withAddress(target, current, isNew ? readAddresses(target, current).length : slot, url),
      )
    } catch (failure) {
      console.error('Failed to upload a reference:', failure)
      toast.error(copy(humanizeError(failure, text('The reference could not be uploaded.'))))
    } finally {
      // Compared as objects, so two uploads to the same slot end independently.
      setUnderWay((places) => places.filter((other) => other !== place))
    }
  }
  return {
    uploadingSlot: (target: Target) => underWay.find((place) => place.target === target)?.slot,
    upload: (target: Target) => (slot: number) =>
      chooseFile(
        [...UPLOAD_EXTENSIONS[target.kind], `${target.kind}/*`],
        (file) => void untilStored(add(target, slot, file)),
      ),
  }
}

/** Opens the system's own dialog. */
export function chooseFile(types: readonly string[], onChoose: (file: File) => void) {
  const chooser = document.createElement('input')
  chooser.type = 'file'
  chooser.accept = types.join(',')
  chooser.addEventListener('change', () => {
    // Without a chosen file nothing happens.
    const [file] = chooser.files ?? []
    if (file) onChoose(file)
  })
  chooser.click()
}
