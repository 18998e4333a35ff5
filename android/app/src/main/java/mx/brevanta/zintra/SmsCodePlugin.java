package mx.brevanta.zintra;

import android.content.BroadcastReceiver;
import android.content.Context;
import android.content.Intent;
import android.content.IntentFilter;
import android.content.pm.Signature;
import android.util.Base64;
import androidx.core.content.ContextCompat;
import androidx.core.content.pm.PackageInfoCompat;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.google.android.gms.auth.api.phone.SmsRetriever;
import java.nio.charset.StandardCharsets;
import java.security.MessageDigest;

/** Reads the message with the one-time code, and no other: it ends with the hash of this app. Asks no permission. */
@CapacitorPlugin(name = "SmsCode")
public class SmsCodePlugin extends Plugin {

    private PluginCall waiting;

    private final BroadcastReceiver receiver = new BroadcastReceiver() {
        @Override
        public void onReceive(Context context, Intent intent) {
            // Without a text when none came in five minutes.
            answer(intent.getStringExtra(SmsRetriever.EXTRA_SMS_MESSAGE));
        }
    };

    @Override
    public void load() {
        IntentFilter filter = new IntentFilter(SmsRetriever.SMS_RETRIEVED_ACTION);
        // Only the system's own service may send it.
        String sender = SmsRetriever.SEND_PERMISSION;
        ContextCompat.registerReceiver(getContext(), receiver, filter, sender, null, ContextCompat.RECEIVER_EXPORTED);
    }

    @Override
    protected void handleOnDestroy() {
        getContext().unregisterReceiver(receiver);
    }

    @PluginMethod
    public void next(PluginCall call) {
        answer(null);
        waiting = call;
        SmsRetriever.getClient(getContext()).startSmsRetriever().addOnFailureListener((error) -> answer(null));
    }

    @PluginMethod
    public void hash(PluginCall call) {
        try {
            String name = getContext().getPackageName();
            Signature signature = PackageInfoCompat.getSignatures(getContext().getPackageManager(), name).get(0);
            byte[] text = (name + " " + signature.toCharsString()).getBytes(StandardCharsets.UTF_8);
            byte[] digest = MessageDigest.getInstance("SHA-256").digest(text);
            String hash = Base64.encodeToString(digest, 0, 9, Base64.NO_WRAP).substring(0, 11);
            call.resolve(new JSObject().put("value", hash));
        } catch (Exception error) {
            call.reject(error.getMessage(), error);
        }
    }

    private void answer(String text) {
        if (waiting != null) waiting.resolve(new JSObject().put("value", text));
        waiting = null;
    }
}
