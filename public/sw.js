// The one service worker of the site: keeps the application for the time without a network.
importScripts('./ngsw-worker.js');
