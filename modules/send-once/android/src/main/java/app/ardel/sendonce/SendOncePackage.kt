package app.ardel.sendonce

import android.app.Application
import android.content.Context
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import okhttp3.ConnectionPool
import okhttp3.OkHttpClient

/** Gives every HTTP client of the app the interceptor: those of `fetch` and of `XMLHttpRequest` are made here. */
class SendOncePackage : Package {
  override fun createApplicationLifecycleListeners(context: Context) = listOf(
    object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) = OkHttpClientProvider.setOkHttpClientFactory(::createClient)
    }
  )

  private fun createClient(): OkHttpClient {
    val connections = ConnectionPool()
    // Without React Native's cache: pictures, which come through here too, have their own, and the API's answers need none.
    return OkHttpClientProvider.createClientBuilder()
      .connectionPool(connections)
      .addInterceptor(SendOnceInterceptor(connections))
      .build()
  }
}
