import { Component, type ComponentType, type ReactNode } from 'react'
import { RouteErrorView } from './route-error-view'

interface RouteErrorBoundaryProps {
  /** The address of the page inside. Going to another one leaves the error view. */
  location: string
  /** Shown in place of the children. */
  View?: ComponentType<{ error: Error; reset: () => void }>
  children: ReactNode
}

interface RouteErrorBoundaryState {
  error: Error | null
}

export class RouteErrorBoundary extends Component<RouteErrorBoundaryProps, RouteErrorBoundaryState> {
  override state: RouteErrorBoundaryState = { error: null }

  static getDerivedStateFromError(error: Error): RouteErrorBoundaryState {
    return { error }
  }

  override componentDidUpdate(before: RouteErrorBoundaryProps, stateBefore: RouteErrorBoundaryState) {
    // An error that came with the new address is that page's own and stays.
    const isOld = this.state.error !== null && this.state.error === stateBefore.error
    if (isOld && before.location !== this.props.location) this.reset()
  }

  reset = () => this.setState({ error: null })

  override render() {
    const { error } = this.state
    const { View = RouteErrorView, children } = this.props
    return error ? <View error={error} reset={this.reset} /> : children
  }
}
