package app.ardel.certificatefingerprint

import android.content.Context
import android.content.pm.PackageManager
import android.content.pm.Signature
import android.os.Build
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.security.MessageDigest

class CertificateFingerprintModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("CertificateFingerprint")

    // A key that is restricted to this app names the SHA-1 of its certificate.
    AsyncFunction<String>("getAndroidCertificateFingerprint") {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      val certificate = signersOf(context)?.firstOrNull() ?: error("The app is not signed")
      MessageDigest.getInstance("SHA-1").digest(certificate.toByteArray()).joinToString("") { "%02x".format(it) }
    }
  }

  @Suppress("DEPRECATION")
  private fun signersOf(context: Context): Array<Signature>? {
    val packages = context.packageManager
    return if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.P) {
      packages.getPackageInfo(context.packageName, PackageManager.GET_SIGNING_CERTIFICATES).signingInfo?.apkContentsSigners
    } else {
      packages.getPackageInfo(context.packageName, PackageManager.GET_SIGNATURES).signatures
    }
  }
}
