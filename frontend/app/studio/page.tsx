/*
 * Reads the studio's home data and hands it to the view, with a retry that reads it again.
 */
import { StudioHomeView } from '@/frontend/components/worlds/home/studio-home-view'
import { useStudioHome } from '@/frontend/lib/worlds/universes/use-studio-home'

export function StudioHomePage() {
  const { data, error, isLoading, refetch } = useStudioHome()
  return <StudioHomeView {...{ data, error, isLoading }} onRetry={() => void refetch()} />
}
