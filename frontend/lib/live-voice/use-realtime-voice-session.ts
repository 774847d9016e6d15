import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { createVoiceSession } from './voice-session'

/** A live talk that ends with whoever began it. */
export function useRealtimeVoiceSession() {
  const [session] = useState(createVoiceSession)
  useEffect(() => session.stop, [session])
  const { start, stop } = session
  return { ...useStore(session), start, stop }
}
