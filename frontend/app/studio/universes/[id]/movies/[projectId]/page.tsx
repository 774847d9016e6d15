import { MoviePage as Movie } from '@/frontend/components/movies/movie-page'
import { useParams } from '@/frontend/lib/navigation/navigation'

export function MoviePage() {
  const { id = '', projectId = '' } = useParams()
  // Nothing of one movie's page stays on the next one's.
  return <Movie key={`${id}/${projectId}`} params={{ id, projectId }} />
}
