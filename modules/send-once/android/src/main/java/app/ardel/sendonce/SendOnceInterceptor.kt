package app.ardel.sendonce

import okhttp3.ConnectionPool
import okhttp3.Interceptor
import okhttp3.RequestBody
import okhttp3.Response
import okio.BufferedSink

/** By this header the app marks a request. It doesn't leave the phone. */
private const val MARK = "Send-Once"

/** OkHttp sends a request again by itself when a kept connection breaks, even an order. It doesn't do so with a marked one. */
internal class SendOnceInterceptor(private val connections: ConnectionPool) : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val request = chain.request()
    val body = request.body
    if (request.header(MARK) == null || body == null) return chain.proceed(request)

    // The server may have closed a kept connection unnoticed, on which this one try would fail: it takes a new one.
    connections.evictAll()
    return chain.proceed(request.newBuilder().removeHeader(MARK).method(request.method, OneShotBody(body)).build())
  }
}

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  override fun isOneShot() = true
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
}
