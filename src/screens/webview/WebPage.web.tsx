/** The page runs in a frame of its own, out of reach of the app and the customer's data. */
export function WebPage({ url }: { url: string }) {
  return (
    <iframe
      sandbox="allow-forms allow-popups allow-scripts"
      src={url}
      style={{ border: 0, flex: 1 }}
      title="Web page"
    />
  );
}
