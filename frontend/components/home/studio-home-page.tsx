/*
 * Passes the studio home's data, error and loading state to its view.
 */
import { useStudioHome } from '@/frontend/lib/universes/use-studio-home'
import { StudioHomeView } from './studio-home-view'

export function StudioHomePage() {
  const { data, error, isLoading } = useStudioHome()
  return <StudioHomeView {...{ data, error, isLoading }} />
}
