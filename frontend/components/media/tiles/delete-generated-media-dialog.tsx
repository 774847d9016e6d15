/*
 * Asks before a medium is deleted and lets the calling code await the answer. askToDelete stores a
 * question together with the resolver of a promise, and that question opens the dialog. Confirming
 * deletes first and then answers true; closing answers false. A failed deletion answers nothing:
 * the question stays, now with its failure, until another try succeeds or the dialog is closed.
 * The caller has to render deletionDialog, or nobody can answer.
 */
import { type ReactNode, useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useOtherUses } from '@/frontend/lib/library/use-other-uses'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'

/**
 * The Record type makes the compiler ask for an entry when a type is added. The texts go through
 * copy only on rendering, as that comes from a hook.
 */
const texts: Record<MediaAssetType, { title: string; description: string; confirmText: string }> = {
  image: {
    title: text('Delete Image'),
    description: text('Are you sure you want to delete this image? This action cannot be undone.'),
    confirmText: text('Delete'),
  },
  video: {
    title: text('Delete Video'),
    description: text('Are you sure you want to delete this video? This action cannot be undone.'),
    confirmText: text('Delete'),
  },
  audio: {
    title: text('Delete Audio'),
    description: text('Are you sure you want to delete this audio? This action cannot be undone.'),
    confirmText: text('Delete Audio'),
  },
  model_3d: {
    title: text('Delete 3D Model'),
    description: text('Are you sure you want to delete this 3D model? This action cannot be undone.'),
    confirmText: text('Delete'),
  },
  splat_3d: {
    title: text('Delete Splat'),
    description: text('Are you sure you want to delete this splat? This action cannot be undone.'),
    confirmText: text('Delete'),
  },
}

/** Newer services may know more types. */
const otherTexts = {
  title: text('Delete File'),
  description: text('Are you sure you want to delete this file? This action cannot be undone.'),
  confirmText: text('Delete'),
}

interface DeleteGeneratedMediaDialogProps {
  isOpen: boolean
  mediaKind?: MediaAssetType
  onClose: () => void
  /** Deletes the medium. The dialog stays open when that fails. */
  onConfirm: () => unknown
  errorMessage?: ReactNode
  /** What else loses the medium, by name. */
  otherUses?: readonly string[]
  /** The medium only leaves a gallery: nothing else loses it. */
  keepsFile?: boolean
}

/** Asks before a medium goes. */
export function DeleteGeneratedMediaDialog({
  mediaKind,
  otherUses = [],
  keepsFile = false,
  ...dialog
}: DeleteGeneratedMediaDialogProps) {
  const copy = useStudioCopy()
  // The hook below relies on this: while nothing is asked it has no kind to give, and nothing is
  // rendered.
  if (!mediaKind) return null
  // Removal has its own wording for every type, and otherUses is left out, as the file stays where
  // it is.
  if (keepsFile) {
    return (
      <ConfirmationModal
        {...dialog}
        title={copy('Remove from this gallery?')}
        description={copy('The file stays wherever else it is used, and the media search still finds it.')}
        confirmText={copy('Remove')}
      />
    )
  }
  // Object.hasOwn keeps inherited names such as 'toString' from being taken for an entry.
  const { title, description, confirmText } = Object.hasOwn(texts, mediaKind) ? texts[mediaKind] : otherTexts
  return (
    <ConfirmationModal
      {...dialog}
      title={copy(title)}
      description={
        <>
          {copy(description)}
          {otherUses.length > 0 && (
            <p className="mt-2 font-medium text-ink">
              {copy('This file is also used by {0}. It will disappear there, too.', otherUses.join(', '))}
            </p>
          )}
        </>
      }
      confirmText={copy(confirmText)}
      confirmingText={copy('Deleting...')}
    />
  )
}

interface Question {
  url: string
  kind: MediaAssetType
  /**
   * Resolves the promise that askToDelete gave out. A promise settles once, so any later answer
   * has no effect.
   */
  answer: (isDeleted: boolean) => void
  /**
   * Kept within the question, so the next question starts without an old error.
   */
  failure?: unknown
}

/** A way to delete media, of an entity or anybody's, that asks first. What it gives tells whether the medium is gone. */
export function useAskedDeletion(
  deleteMedium: (url: string, kind: MediaAssetType) => Promise<unknown>,
  { entityId, keepsFiles }: { entityId?: string; keepsFiles?: boolean } = {},
) {
  const copy = useStudioCopy()
  const [question, setQuestion] = useState<Question>()
  const otherUses = useOtherUses(question?.url, entityId)

  const askToDelete = (url: string, kind: MediaAssetType) => {
    // One question stands at a time. An earlier one still open is answered with false, as its
    // caller would otherwise wait forever; one already answered isn't changed by this.
    question?.answer(false)
    // This promise doesn't reject. A failed deletion shows in the dialog, and the caller hears
    // only true or false in the end.
    return new Promise<boolean>((answer) => setQuestion({ url, kind, answer }))
  }
  const confirm = async () => {
    if (!question) return
    try {
      await deleteMedium(question.url, question.kind)
      // The question stays set until onClose clears it. The false given there comes too late to
      // change this true.
      question.answer(true)
    } catch (failure) {
      setQuestion({ ...question, failure })
      // Thrown on so that the dialog learns of the failure and can stay open; swallowed here, it
      // would look like a success.
      throw failure
    }
  }
  const deletionDialog = (
    <DeleteGeneratedMediaDialog
      isOpen={question !== undefined}
      mediaKind={question?.kind}
      otherUses={otherUses}
      keepsFile={keepsFiles}
      onClose={() => {
        question?.answer(false)
        setQuestion(undefined)
      }}
      onConfirm={confirm}
      errorMessage={question?.failure ? copy(humanizeError(question.failure)) : undefined}
    />
  )
  return { askToDelete, deletionDialog }
}
