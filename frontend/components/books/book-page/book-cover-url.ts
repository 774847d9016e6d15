import type { Project } from '@/frontend/lib/records/entity-records'

/** The picture that stands for a book. */
export const bookCoverUrl = ({ profile_image: profile, gallery_images: gallery }: Project) =>
  profile || gallery?.find(Boolean)
