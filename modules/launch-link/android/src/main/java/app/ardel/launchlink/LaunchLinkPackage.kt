package app.ardel.launchlink

import android.app.Activity
import android.app.Application
import android.content.Context
import android.content.Intent
import android.os.Bundle
import com.facebook.react.ReactActivity
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package

/** Lets a link open its place once. */
class LaunchLinkPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context) = listOf(
    object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) = application.registerActivityLifecycleCallbacks(UsedLinks())
    }
  )
}

/**
 * Android keeps the intent that first started an activity, and brings a closed app back with it, days later too. React
 * Native would hand out the link in it anew at each start. All this happens before it asks for one.
 */
private class UsedLinks : Application.ActivityLifecycleCallbacks {
  private var wasLeft = false

  /** There is a state to restore where Android has ended the app itself. Phones before Android 10 don't tell. */
  override fun onActivityPreCreated(activity: Activity, savedInstanceState: Bundle?) {
    if (savedInstanceState != null) forgetLink(activity)
  }

  override fun onActivityCreated(activity: Activity, savedInstanceState: Bundle?) {
    if (activity !is ReactActivity) return
    wasLeft = false
    if (activity.intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0) forgetLink(activity)
    // A new link that brings the app back follows after the old intent, when React Native doesn't listen yet.
    activity.addOnNewIntentListener { activity.intent = it }
  }

  override fun onActivityStopped(activity: Activity) {
    if (activity is ReactActivity) wasLeft = true
  }

  /** Until the user comes back to it, a restart of the app's own code, as after an update, still finds the link. */
  override fun onActivityStarted(activity: Activity) {
    if (wasLeft) forgetLink(activity)
  }

  override fun onActivityResumed(activity: Activity) = Unit
  override fun onActivityPaused(activity: Activity) = Unit
  override fun onActivitySaveInstanceState(activity: Activity, outState: Bundle) = Unit
  override fun onActivityDestroyed(activity: Activity) = Unit

  private fun forgetLink(activity: Activity) {
    if (activity is ReactActivity) activity.intent.data = null
  }
}
