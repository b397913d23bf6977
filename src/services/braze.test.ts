import { brazeStandIn } from "@/platform/braze/standIn";
import { getBraze } from "./braze";

test("a developer sends the app a message, and news of its cards", async () => {
  const { braze } = await getBraze();
  const onMessage = jest.fn();
  const onPush = jest.fn();
  braze.onInAppMessage(onMessage);
  const stopListening = braze.onPushNotification(onPush);
  const message = { title: "Hungry?", message: "The grill is hot." };

  brazeStandIn.showMessage(message);
  expect(onMessage).toHaveBeenCalledWith(message);
  brazeStandIn.receivePush();
  stopListening();
  brazeStandIn.receivePush();
  expect(onPush).toHaveBeenCalledTimes(1);
});
