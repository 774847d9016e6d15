import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { smallerPictures } from '@/frontend/lib/media/smaller-pictures'

/** The pictures of a gallery, each in its own shape. */
export function ImageGrid({ images, name }: { images: readonly string[]; name: string }) {
  return (
    <ul className="grid grid-cols-[repeat(auto-fill,minmax(min(100%,11rem),1fr))] gap-3">
      {images.map((image) => {
        const address = normalizeMediaUrl(image)
        return (
          <li key={image} className="overflow-hidden rounded-surface bg-surface-2">
            <img
              src={address}
              srcSet={smallerPictures(address)}
              sizes="14rem"
              alt={name}
              loading="lazy"
              className="aspect-square w-full object-cover"
            />
          </li>
        )
      })}
    </ul>
  )
}
