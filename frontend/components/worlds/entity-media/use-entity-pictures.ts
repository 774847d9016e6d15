import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { EntityMediaRecord, FocalPoint } from '@/frontend/lib/records/entity-records'
import type { EntityGalleries } from './use-entity-galleries'

/** A picture that the page shows large, and where the arrows lead from there. */
interface ShownPicture {
  url: string
  isProfileImage?: boolean
  urls?: readonly string[]
  index?: number
}

interface EntityPictureOptions {
  entity: EntityMediaRecord | undefined
  galleries: EntityGalleries
  /** Both reject after the page has said why. */
  setProfile?: (url: string) => Promise<unknown>
  setFocalPoint?: (point: FocalPoint) => Promise<unknown>
}

export const focalPointFailure = text('Failed to update focal point. Please try again.')

export type EntityPictures = ReturnType<typeof useEntityPictures>

/**
 * What an entity's page does with its profile picture, and the pictures that it shows large. `header` holds the
 * properties of the entity's header; `EntityPictureDialogs` shows what opens.
 */
export function useEntityPictures({ entity, galleries, ...ways }: EntityPictureOptions) {
  const { galleryOf, failures, orSay, setProfileMedia, updateFocalPoint } = galleries
  const {
    setProfile = (url) => orSay(failures.image.setProfile, setProfileMedia('image', url)),
    setFocalPoint = (point) => orSay(focalPointFailure, updateFocalPoint(point)),
  } = ways
  const copy = useStudioCopy()
  const [shown, show] = useState<ShownPicture>()
  const [isChoosing, setChoosing] = useState(false)
  const [changing, setChanging] = useState({ isGenerating: false, isUploading: false })

  const during = async (flag: keyof typeof changing, change: Promise<unknown>) => {
    setChanging((flags) => ({ ...flags, [flag]: true }))
    try {
      await change
    } finally {
      setChanging((flags) => ({ ...flags, [flag]: false }))
    }
  }
  const upload = async (file: File) => {
    const { url } = await galleryOf('image').onUpload(file)
    await setProfile(url)
    toast.success(copy('Profile image updated.'))
  }
  const profileImage = entity?.profile_image
  return {
    shown,
    show,
    isChoosing,
    stopChoosing: () => setChoosing(false),
    choose: (url: string) => void setProfile(url).catch(ignored),
    /** The viewer stays open where the point wasn't stored. */
    saveFocalPoint: (point: FocalPoint) => void setFocalPoint(point).then(() => show(undefined), ignored),
    showProfile: () => {
      if (profileImage) show({ url: profileImage, isProfileImage: true })
    },
    showPictures: (urls: readonly string[], wanted: number) => {
      const index = Math.max(0, Math.min(wanted, urls.length - 1))
      const url = urls[index]
      if (url) show({ url, urls, index })
    },
    header: {
      ...changing,
      onImagePreview: ({ url }: { url: string }) => show({ url, isProfileImage: true }),
      onBrowseProfile: () => setChoosing(true),
      onUploadProfile: (file: File) => void during('isUploading', upload(file)).catch(ignored),
      onGenerateProfile: (url: string) => during('isGenerating', setProfile(url)),
    },
  }
}

/** The page has said it already. */
const ignored = () => undefined
