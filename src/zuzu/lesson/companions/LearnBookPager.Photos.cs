using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>The row of photos, and the viewer that shows one of them large.</content>
public sealed partial class LearnBookPager
{
    private const string Reduced = "?imageView2/2/w/1024";

    public readonly List<photosItem> photosItemList = [];

    [Child("content/photos")] private SceneObject _tfm_photos = null!;
    [Child("content/photos/item")] private SceneObject _tfm_photo_item = null!;
    [Child("show_photo")] private SceneObject _tfm_show_photo = null!;
    [Child("show_photo/Frame/Photo")] private Picture show_img = null!;

    /// <summary>Which photo the viewer shows.</summary>
    public int raw_index { get; private set; }

    /// <summary>The folder of the photos on the picture host.</summary>
    private static string Dirname => Http.BookPictureDirname;

    private bool IsFull => photosItemList.Count >= MostPhotos;

    public int GetPhotosItemCount() => photosItemList.Count;

    public void DownloadImg(string path, int index) => LoadPhotoItem(path.TrimStart('/'), index);

    /// <summary>Adds the photo that lies on the picture host; its place stays empty when it cannot be had.</summary>
    /// <param name="then">Runs when it is shown, or has failed.</param>
    public void LoadPhotoItem(string filepath, int index, Action? then = null)
    {
        var photo = AddItemList(GetPhotosItem(), filepath, index);
        if (!isUpload)
            Show(Buttons.Collecting);
        FetchReduced(filepath, picture =>
        {
            if (!photo.item.Removed)
                Fit(photo.item.Children[0].Children[0].Get<Picture>()!, photo.Tex = picture);
            then?.Invoke();
        }, then);
    }

    /// <summary>A new place in the row.</summary>
    public SceneObject GetPhotosItem()
    {
        var item = _tfm_photo_item.Copy(_tfm_photos);
        item.Visible = true;
        item.Children[1].Visible = !isUpload;
        OnPress(item.Children[1], () => RemoveItem(item));
        OnPress(item, () => OpenPhotoShow(item));
        return item;
    }

    public void SortPhotosItem()
    {
        photosItemList.Sort(static (one, other) => one.index.CompareTo(other.index));
        foreach (var (place, photo) in photosItemList.Index())
            photo.item.SiblingIndex = place + 1;
    }

    public void RemoveItem(SceneObject item)
    {
        photosItemList.RemoveAll(photo => photo.item == item);
        item.Remove();
        ShowButtonsForPhotos();
        FreePictures();
    }

    public void RemoveAllItem()
    {
        photosItemList.ForEach(static photo => photo.item.Remove());
        photosItemList.Clear();
        FreePictures();
    }

    public void OpenPhotoShow(SceneObject item)
    {
        var index = photosItemList.FindIndex(photo => photo.item == item);
        if (index < 0)
            return;
        View(index);
        _tfm_show_photo.Visible = true;
    }

    public void PhotoShowNext() => Leaf(1);

    public void PhotoShowPre() => Leaf(-1);

    private static void Fit(Picture frame, Art? picture)
    {
        frame.Art = picture;
        frame.Get<ImageZoom>()!.ReSize();
    }

    /// <summary>
    /// The pixels of a picture go only when it is collected. That happens beside the frames, which do not wait for it.
    /// </summary>
    private static void FreePictures() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    private photosItem AddItemList(SceneObject item, string path, int index)
    {
        item.Name = index.ToString(CultureInfo.InvariantCulture);
        photosItemList.Add(new(index, path.Replace($"{Dirname}/", ""), item));
        return photosItemList[^1];
    }

    private void FetchReduced(string key, Action<Art> arrived, Action? failed) =>
        ABManager.Instance.LoadHttpImage_Advanced(Http.PicPrefix, $"/{key}", Reduced, picture =>
        {
            if (picture != null)
                arrived(picture);
            else
                failed?.Invoke();
        }, Object, failed);

    private void ShowDeleteButtons(bool areShown) => photosItemList.ForEach(photo => photo.DeleteButton.Visible = areShown);

    private void BindViewer()
    {
        OnPress(_tfm_show_photo.Find("left")!, () =>
        {
            GameSounds.Tap();
            PhotoShowPre();
        });
        OnPress(_tfm_show_photo.Find("right")!, () =>
        {
            GameSounds.Tap();
            PhotoShowNext();
        });
    }

    private void Leaf(int step)
    {
        if (photosItemList.Count > 1)
            View((raw_index + step + photosItemList.Count) % photosItemList.Count);
    }

    private void View(int index) => Fit(show_img, photosItemList[raw_index = index].Tex);
}
