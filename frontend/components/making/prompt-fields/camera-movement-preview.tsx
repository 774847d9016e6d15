import { useEffect, useState, type ComponentType } from 'react'

type Preview = ComponentType<{ motion: string; active: boolean }>

let loaded: Preview | undefined

function CameraMovementPreview(props: { motion: string; active: boolean }) {
  const [Player, setPlayer] = useState(() => loaded)
  useEffect(() => {
    // Without the preview the card still says what the movement is.
    const load = async () => {
      loaded ??= (await import('./camera-motion-video-preview')).default
      setPlayer(() => loaded)
    }
    load().catch(() => undefined)
  }, [])
  return Player ? <Player {...props} /> : <span className="block aspect-8/3 w-full bg-ink/8" />
}

/** For pickers of camera movements: draws a card's clip, which plays while the card is looked at. */
export const renderCameraMovement = ({ previewKey = '' }: { previewKey?: string }, active: boolean) => (
  <CameraMovementPreview motion={previewKey} active={active} />
)
