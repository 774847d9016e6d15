import { useStore } from 'zustand'
import type { VoiceSession } from './voice-session'

/** How a live talk stands, and what begins and ends it. It outlives whoever shows it. */
export function useRealtimeVoiceSession<Start>(session: Omit<VoiceSession, 'start'> & { start: Start }) {
  const { start, stop } = session
  return { ...useStore(session), start, stop }
}
