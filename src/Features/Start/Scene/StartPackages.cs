/// <summary>Brings what is new at the servers while the player signs in, first of all the texts in his language.</summary>
static class StartPackages
{
    /// <summary>
    /// Links the steps by events: the updater finishes, the manifest loads for the player's
    /// language, and the loader fetches the texts it lists.
    /// </summary>
    public static AddressableCatalogsUpdater Build(SceneObject parent, LoadingScreen screen)
    {
        var item = parent.Child("Packages");
        item.Add(new WebRequester());
        var updater = item.Add(new AddressableCatalogsUpdater());
        var sizes = item.Add(new AssetBundleSizeControl());
        var manifest = item.Add(new AssetBundleManifestLoaderForMultiLanguage { _AssetBundleName = "manifest", _IsLoadDelay = true });
        var texts = new MultiBundleData { _bundleName = "multilanguageload_texts" };
        var loader = item.Add(new AssetBundleLoaderForMultiLanguage { _AssetBundleSizeControl = sizes, _multiBundleData = [texts] });

        updater._OnFinishLoad.To(manifest, static m =>
        {
            // The language has to be set before the load begins, because it selects the loader's
            // variant through _OnLanguage.
            m.LanguageCode = SystemProxy.Instance.LanguageCode;
            m.DelayLoad();
        });
        manifest._OnLanguage.To(loader, static (l, language) => l.Variant = LanguageDec.LanguageCode(language));
        manifest._OnStart.To(manifest, static m => m.Load());
        manifest._OnManifest.To(loader, static (l, packages) => l.Load(packages));
        texts._OnAssetBundle.To(loader, static (l, _) =>
        {
            // The texts are read before the package is unloaded.
            MultilanguageManager.Instance.Initialize();
            l.DelayUnload();
        });

        // Shared by the two handlers below: progress events bring only the current size, so the
        // whole is remembered here. Success and loss both clear the display.
        var whole = "";
        sizes._OnAssetBundleMaxSizeSet.To(size => whole = size);
        sizes._OnAssetBundleProgressSizeSet.To(size => screen.Amount = $"{size} / {whole}");
        texts._OnAssetBundle.To(screen, static (s, _) => s.Amount = null);
        loader.OnLost.To(screen, static s => s.Amount = null);
        return updater;
    }
}
