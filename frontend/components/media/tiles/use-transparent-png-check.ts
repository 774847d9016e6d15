import { type SyntheticEvent, useState } from 'react'
import { hasTransparentPixels, isPngSource } from '@/frontend/lib/media/picture-pixels'

/** Tells, once the picture has loaded, whether it needs a ground to be seen against. */
export function useTransparentPngCheck(address: string) {
  const [transparentAddress, setTransparentAddress] = useState('')
  return {
    isTransparentPng: address !== '' && address === transparentAddress,
    onImageLoad: ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
      if (isPngSource(address) && hasTransparentPixels(currentTarget)) setTransparentAddress(address)
    },
  }
}
