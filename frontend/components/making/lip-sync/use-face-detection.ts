/*
 * Runs the face detection on demand, hands the faces to the caller and tells how far it has come.
 */
import { useEffect, useRef, useState } from 'react'
import { detectFaces } from '@/frontend/lib/making/lip-sync/detect-faces'
import type { DetectedFace } from '@/frontend/lib/making/lip-sync/detected-face'

type Detection = 'none' | 'running' | 'done' | 'failed'

/** Looks for the faces of a film. After a failure, those that were found before stay. */
export function useFaceDetection(videoUrl: string, onFacesDetected: (faces: DetectedFace[]) => void) {
  const [detection, setDetection] = useState<Detection>('none')
  const request = useRef<AbortController>(undefined)
  // Leaving aborts the request that is under way.
  useEffect(() => () => request.current?.abort(), [])

  const detect = async () => {
    if (detection === 'running') return
    const { signal } = (request.current = new AbortController())
    setDetection('running')
    try {
      // An empty list also counts as done, which lets the caller tell a film without faces from a
      // failure.
      onFacesDetected(await detectFaces(videoUrl, signal))
      setDetection('done')
    } catch (failure) {
      // Only unmounting aborts, so there is nobody left to tell.
      if (signal.aborted) return
      console.error('Face detection failed:', failure)
      setDetection('failed')
    }
  }
  return { detection, detect }
}
