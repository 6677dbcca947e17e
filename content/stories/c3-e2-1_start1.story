place flooded-dressing-room
music music/dressing-room-map
enter アヴレル -2
enter オストレル 3.2
enter ニムサ 1.9
（潮が満ちてくる。／廊下の奥から、柱が一本、流れてきた。）
prop story/doorpost
アヴレル think「傷だらけ。よっつ、いつつ、むっつ、ななつ……／なんの数？」
オストレル point「……背くらべです。四つから七つまでの、三年。／星の数と、合います。」
ニムサ worry「七つで、終わってるのね。」
pose アヴレル worry
wait 1.2
オストレル idle「……いいえ。柱が、そこで折れているだけです。／折れ口に、つぎの傷の、はしが見えます。」
hop アヴレル
アヴレル cheer「なんだあ！　ちゃんと八つになったんだ！／もう、そういうのは先に言ってよ！」
オストレル smile「……いちばん速く、言いました。」
prop off
ニムサ tease「ちょっと、水がふえたんだけど。／……私じゃないわよ。歌姫よ。行くわよ。」
