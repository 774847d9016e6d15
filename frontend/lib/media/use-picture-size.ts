import { queryOptions, useQuery } from '@tanstack/react-query'
import { measurePicture } from './measure-media'
import { normalizeMediaUrl } from './media-urls'

/** The size in pixels of the picture at an address, or of none for an empty one. */
export const usePictureSize = (address: string) => useQuery(pictureSizeQuery(address))

export const pictureSizeQuery = (address: string) =>
  queryOptions({
    queryKey: ['media', 'picture-size', address],
    enabled: address !== '',
    // A picture that can't be read is no passing trouble: people ask again themselves.
    retry: false,
    staleTime: Infinity,
    async queryFn({ signal }) {
      let size = { width: 0, height: 0 }
      await measurePicture(normalizeMediaUrl(address), (found) => (size = { ...size, ...found }), signal)
      if (size.width > 0 && size.height > 0) return size
      throw new Error('The picture has no size.')
    },
  })
