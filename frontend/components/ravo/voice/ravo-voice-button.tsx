/*
 * One button both starts and stops the voice session, and the session's state decides its label,
 * icon and whether it can be pressed. It is disabled while connecting, and while Ravo is busy
 * unless a talk is active: a running talk can always be stopped. A failed start is reported as a
 * toast.
 */
import { Mic, MicOff } from 'lucide-react'
import { useRef } from 'react'
import { useIsRavoBusy } from '@/frontend/components/ravo/chat/use-ravo-chat'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRealtimeVoiceSession } from '@/frontend/lib/live-voice/use-realtime-voice-session'
import { useAgent } from '@/frontend/lib/ravo/chat/use-agent'
import { useEndUnseenTalk } from './use-end-unseen-talk'
import { useRavoTalk } from './use-ravo-talk'
import { VoiceLevelMeter } from './voice-level-meter'

/** Begins and ends a live talk with Ravo. */
export function RavoVoiceButton() {
  const copy = useStudioCopy()
  // The talk is kept per chat outside the component, so a button mounted in another place gets the
  // same one.
  const { isActive, status, microphoneAnalyser, start, stop } = useRealtimeVoiceSession(useRavoTalk())
  const button = useRef<HTMLButtonElement>(null)
  // The ref lets the hook check whether this button can still be seen; after ten seconds out of
  // sight it calls `stop`.
  useEndUnseenTalk(button, isActive, stop)
  const { ravoRealtimeVoice } = useAgent()
  const isBusy = useIsRavoBusy()
  const isConnecting = status === 'connecting'
  // Being active is asked first, here and for the icon, so it wins over connecting.
  const label = copy(isActive ? 'Stop voice' : isConnecting ? 'Connecting microphone' : 'Talk to Ravo')
  return (
    <StudioButton
      ref={button}
      variant="ghost"
      size="sm"
      iconOnly
      title={label}
      aria-label={label}
      pressed={isActive}
      disabled={isConnecting || (!isActive && isBusy)}
      onClick={() =>
        isActive ? stop() : void start(ravoRealtimeVoice, (failure) => toast.error(copy(failure)))
      }
    >
      {isActive ? (
        microphoneAnalyser ? (
          <VoiceLevelMeter analyser={microphoneAnalyser} />
        ) : (
          <MicOff aria-hidden />
        )
      ) : isConnecting ? (
        <Spinner size="sm" />
      ) : (
        <Mic aria-hidden />
      )}
    </StudioButton>
  )
}
